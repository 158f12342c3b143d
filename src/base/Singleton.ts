const instances = new Map<unknown, Singleton>();

/** Base of the plain services: each derived class has one instance, made on first use. */
export class Singleton {
  static GetInstance<T extends Singleton>(this: new () => T): T {
    const known = instances.get(this);
    if (known instanceof this) return known;
    const created = new this();
    instances.set(this, created);
    return created;
  }
}

/** For tests that start the game more than once in a process. */
export function resetSingletons(): void {
  instances.clear();
}
