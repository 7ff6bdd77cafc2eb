/** A tab's title with how many things it holds; none at all stay unsaid, as does what nobody knows yet. */
export const counted = (title: string, count = 0) => (count > 0 ? `${title} (${count})` : title);
