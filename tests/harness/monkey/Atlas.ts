/** How much of a screen's promise rubs off on the way to it. */
const DISCOUNT = 0.8;
const LONGEST_WAY = 6;

/** A touch target as the atlas knows it. The rows of a list differ in their keys and share their kind. */
export interface Landmark {
  readonly key: string;
  readonly kind: string;
}

/** What the random players have learnt of the game: what each screen offers, what was touched, and where that led. */
export class Atlas {
  private readonly offers = new Map<string, readonly Landmark[]>();
  private readonly leadsTo = new Map<string, string>();
  private readonly keyTouches = new Map<string, number>();
  private readonly kindTouches = new Map<string, number>();
  /** By screen: the interest of the best thing on it. */
  private promise = new Map<string, number>();

  see(screen: string, landmarks: readonly Landmark[]): void {
    this.offers.set(screen, landmarks);
  }

  touch({ key, kind }: Landmark): void {
    this.keyTouches.set(key, (this.keyTouches.get(key) ?? 0) + 1);
    this.kindTouches.set(kind, (this.kindTouches.get(kind) ?? 0) + 1);
  }

  /** Without a screen, the touch led nowhere. */
  arrive({ key }: Landmark, screen: string | undefined): void {
    if (screen) this.leadsTo.set(key, screen);
    else this.leadsTo.delete(key);
  }

  /** Up to 1: high for what was seldom touched, and for what leads to such things. A way wears out too, but slowly. */
  interestOf({ key, kind }: Landmark): number {
    const touches = this.keyTouches.get(key) ?? 0;
    const novelty = 1 / (1 + touches) / Math.sqrt(1 + (this.kindTouches.get(kind) ?? 0) / 2);
    const beyond = this.promise.get(this.leadsTo.get(key) ?? '') ?? 0;
    return Math.max(novelty, (DISCOUNT * beyond) / (1 + touches / 100));
  }

  /** Works out afresh which screens are worth going to. */
  rethink(): void {
    this.promise = new Map();
    for (let step = 0; step < LONGEST_WAY; step++) {
      for (const [screen, landmarks] of this.offers)
        this.promise.set(screen, Math.max(0, ...landmarks.map((each) => this.interestOf(each))));
    }
  }
}
