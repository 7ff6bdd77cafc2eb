import type { KeyboardEvent, ReactNode, Ref } from 'react';

interface TabListProps {
  titles: readonly ReactNode[];
  selected: number;
  onSelect: (index: number) => unknown;
  className: string | undefined;
  /** What it chooses from, where the page's title doesn't say so. */
  label?: string;
  ref?: Ref<HTMLDivElement>;
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

/** Titles that lead to pages, by tap or by the arrow keys. */
export function TabList({ titles, selected, onSelect, className, label, ref }: TabListProps) {
  const onKeyDown = ({ key, currentTarget }: KeyboardEvent) => {
    const next = selected + (steps[key] ?? 0);
    if (next === selected || !(next in titles)) return;
    onSelect(next);
    (currentTarget.children[next] as HTMLElement).focus({ preventScroll: true });
  };
  return (
    <div ref={ref} className={className} role="tablist" aria-label={label} onKeyDown={onKeyDown}>
      {titles.map((title, index) => (
        <button
          // biome-ignore lint/suspicious/noArrayIndexKey: tabs stay in their places
          key={index}
          type="button"
          role="tab"
          aria-selected={index === selected}
          tabIndex={index === selected ? 0 : -1}
          onClick={() => onSelect(index)}
        >
          {title}
        </button>
      ))}
    </div>
  );
}
