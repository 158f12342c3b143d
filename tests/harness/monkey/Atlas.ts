const HOME = 'MapScene';

/** How much of a screen's promise rubs off on the way to it. */
const DISCOUNT = 0.85;
const LEAST_PROMISE = 0.01;
const LONGEST_WAY = 6;
/** After so many touches, a screen or a way to one is worth half. */
const SCREEN_WEAR = 40;
const WAY_WEAR = 100;
/** Leaving is a little less inviting than going on. */
const WAY_BACK = 0.7;

/** A touch target as the atlas knows it. The rows of a list differ in their keys and share their kind. */
export interface Landmark {
  readonly key: string;
  readonly kind: string;
  /** A way out, such as a close button or a backdrop. */
  readonly closes: boolean;
}

/** What the random players have learnt of the game: what each screen offers, what was touched, and where that led. */
export class Atlas {
  private readonly offers = new Map<string, readonly Landmark[]>();
  private readonly leadsTo = new Map<string, string>();
  /** By key: how many touches in a row have led nowhere. */
  private readonly duds = new Map<string, number>();
  /** By screen, by kind and by key. */
  private readonly touches = new Map<string, number>();
  /** By screen: the interest of the best thing on it. */
  private readonly promise = new Map<string, number>();

  see(screen: string, landmarks: readonly Landmark[]): void {
    this.offers.set(
      screen,
      landmarks.map(({ key, kind, closes }) => ({ key, kind, closes })),
    );
  }

  touch(screen: string, { key, kind }: Landmark): void {
    for (const name of [screen, kind, key]) this.touches.set(name, this.touchesOf(name) + 1);
  }

  /** Without a screen, the touch led nowhere. */
  arrive({ key }: Landmark, screen: string | undefined): void {
    if (screen) this.leadsTo.set(key, screen);
    else this.leadsTo.delete(key);
    this.duds.set(key, screen ? 0 : (this.duds.get(key) ?? 0) + 1);
  }

  /** Up to 1: high for what was seldom touched, and for what leads to such things. */
  interestOf(screen: string, { key, kind, closes }: Landmark): number {
    const [ofKey, ofKind] = [this.touchesOf(key), this.touchesOf(kind)];
    const next = this.leadsTo.get(key);
    // The way back stays inviting however often it is taken, so long as it works.
    if (closes) return (WAY_BACK * (this.promise.get(HOME) ?? 1)) / (1 + (this.duds.get(key) ?? 0) / 4);
    if (ofKind === 0) return 1;
    const novelty = 1 / (1 + ofKey) / Math.sqrt(1 + ofKind / 4) / (1 + this.touchesOf(screen) / SCREEN_WEAR);
    if (!next) return novelty;
    const wear = next === HOME ? 1 / WAY_BACK : 1 + this.touchesOf(next) / WAY_WEAR;
    const beyond = (DISCOUNT * (this.promise.get(next) ?? 0)) / wear;
    return Math.max(novelty / (1 + this.touchesOf(next) / WAY_WEAR), beyond);
  }

  /** Works out afresh which screens are worth going to. */
  rethink(): void {
    this.promise.clear();
    for (let step = 0; step < LONGEST_WAY; step++) {
      for (const [screen, landmarks] of this.offers) {
        const onward = landmarks.filter(({ key, closes }) => !closes && this.leadsTo.get(key) !== HOME);
        this.promise.set(screen, Math.max(LEAST_PROMISE, ...onward.map((each) => this.interestOf(screen, each))));
      }
    }
  }

  private touchesOf(name: string): number {
    return this.touches.get(name) ?? 0;
  }
}
