/** Claimable, open, claimed. */
const STATUS_ORDER = [1, 0, 2];

/** Orderings that several lists share. */
export class ArrayUtil {
  /** What can be claimed first, then what is still open, then what has been claimed. */
  static sortByStatus(a: { readonly status: number }, b: { readonly status: number }): number {
    return STATUS_ORDER.indexOf(a.status) - STATUS_ORDER.indexOf(b.status);
  }
}
