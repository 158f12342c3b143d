interface Registration<Data> {
  /** The handler as it was given, by which it is found again. */
  func: object;
  tar: object | undefined;
  deliver(data: Data): void;
}

/**
 * The listeners of one socket by frame type, one per target. Lists are replaced, never edited,
 * so a handler may register or remove listeners without disturbing the dispatch under way.
 */
export class ListenerRegistry<Data> {
  private readonly lists = new Map<unknown, readonly Registration<Data>[]>();

  /** Adds a registration, in place of an earlier one of the same target (or, without a target, handler). */
  add(type: number, added: Registration<Data>): void {
    const list = this.lists.get(type) ?? [];
    const index = list.findIndex(({ func, tar }) => (added.tar ? tar === added.tar : !tar && func === added.func));
    this.lists.set(type, index < 0 ? [...list, added] : list.map((entry, at) => (at === index ? added : entry)));
  }

  /** Removes by handler whatever the target, else by target, else everything of the type. */
  remove(type: number, func?: object, tar?: object): void {
    const isKept = (entry: Registration<Data>) => (func ? entry.func !== func : !!tar && entry.tar !== tar);
    this.lists.set(type, this.lists.get(type)?.filter(isKept) ?? []);
  }

  dispatch(type: unknown, data: Data): void {
    for (const registration of this.lists.get(type) ?? []) registration.deliver(data);
  }
}
