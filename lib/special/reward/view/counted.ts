/** A tab's title with how many things it holds; none at all stay unsaid. */
export const counted = (title: string, count: number) => (count > 0 ? `${title} (${count})` : title);
