/** Something that counts its holders and lets go of what it stands for when the last one leaves. */
export abstract class ResItem {
  private holders = 0;

  constructor(readonly path: string) {}

  get count(): number {
    return this.holders;
  }

  addRef(): void {
    this.holders++;
  }

  decRef(): void {
    if (--this.holders <= 0) this.destroy();
  }

  protected abstract destroy(): void;
}
