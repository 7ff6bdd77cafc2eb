import axe from 'axe-core';

/** What still fades in doesn't have its own colours yet. */
function allIsShown() {
  const moving = document.getAnimations().filter(({ playState, timeline, effect }) => {
    const ends = effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
    return playState === 'running' && timeline === document.timeline && ends;
  });
  return Promise.allSettled(moving.map(({ finished }) => finished));
}

/** What the screen does wrong by the rules for people who see, hear or move otherwise. */
export async function faults() {
  await allIsShown();
  const { violations } = await axe.run(document.body, {
    runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
    rules: { 'heading-order': { enabled: true }, 'empty-heading': { enabled: true } },
    resultTypes: ['violations'],
  });
  return violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id} ${html}: ${failureSummary}`),
  );
}
