import axe from 'axe-core';

/** What the screen does wrong by the rules for people who see, hear or move otherwise. */
export async function faults() {
  const { violations } = await axe.run(document.body, {
    runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
    rules: { 'heading-order': { enabled: true }, 'empty-heading': { enabled: true } },
    resultTypes: ['violations'],
  });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id} ${html}: ${failureSummary}`),
  );
}
