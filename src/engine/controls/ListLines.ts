/** Where the lines of a list (its rows, or the columns of a horizontal one) lie along the scroll direction. */
export class ListLines {
  /** The start of every line and of the one after the last; absent when all are alike, so that any count costs the same. */
  private readonly starts: number[] | undefined;

  constructor(
    readonly count: number,
    private readonly size: number | ((line: number) => number),
    private readonly gap: number,
  ) {
    if (typeof size === 'number') return;
    this.starts = [0];
    for (let line = 0; line < count; line++) this.starts.push(this.startOf(line) + size(line) + gap);
  }

  get length(): number {
    return Math.max(0, this.startOf(this.count) - this.gap);
  }

  startOf(line: number): number {
    return typeof this.size === 'number' ? line * (this.size + this.gap) : (this.starts?.[line] ?? 0);
  }

  sizeOf(line: number): number {
    return this.startOf(line + 1) - this.startOf(line) - this.gap;
  }

  /** The last line that starts at or before a position; the first line for one before the start. */
  lineAt(position: number): number {
    let low = 0;
    let high = this.count - 1;
    while (low < high) {
      const middle = Math.ceil((low + high) / 2);
      if (this.startOf(middle) <= position) low = middle;
      else high = middle - 1;
    }
    return low;
  }
}
