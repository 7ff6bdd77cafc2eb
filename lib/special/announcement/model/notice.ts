/** A notice to the customer, whichever server keeps it. */
export interface Notice {
  readonly id: number | string;
  readonly heading: string;
  /** In plain words. */
  readonly summary: string;
  readonly html: string;
  readonly date: Date | undefined;
  readonly unread: boolean;
  /** What it speaks of, in the words of the messages; "" or "1" for nothing but itself. */
  readonly subject: { readonly type: string; readonly id: string };
  markAsRead(): void;
}
