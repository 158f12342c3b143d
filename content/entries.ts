function shown(fact: unknown): string {
  return String(JSON.stringify(fact)).slice(0, 40);
}

/** Its first text, or else its first fact. */
function nameOf(entry: unknown): string {
  const facts: unknown[] = entry instanceof Object ? Object.values(entry) : [entry];
  return shown(facts.find((fact) => typeof fact === 'string') ?? facts[0]);
}

/** Whatever goes wrong with an entry is told with its name. */
export function nameFaults<Result>(entry: unknown, make: () => Result): Result {
  try {
    return make();
  } catch (error) {
    throw new Error(`${nameOf(entry)}: ${error instanceof Error ? error.message : error}`, { cause: error });
  }
}

function checkKinds(entry: object, first: object): void {
  const facts = new Map<string, unknown>(Object.entries(entry));
  for (const [place, usual] of Object.entries(first)) {
    const mayBeLeftOut = Array.isArray(entry) && Number(place) >= entry.length;
    if (typeof facts.get(place) === typeof usual || mayBeLeftOut) continue;
    throw new Error(`${shown(facts.get(place))} stands where ${nameOf(first)} has ${shown(usual)}`);
  }
}

/**
 * `map` for a list that is edited by hand, since a build goes without the types: its entries hold the same kinds of
 * facts, and those that start with a text start with their key.
 */
export function mapEntries<Entry extends object, Result>(
  entries: readonly Entry[],
  make: (entry: Entry, index: number) => Result,
): Result[] {
  const keys = new Set<unknown>();
  return entries.map((entry, index) => {
    if (!(entry instanceof Object))
      throw new Error(`nothing follows ${nameOf(entries[index - 1])}: is a comma missing?`);
    return nameFaults(entry, () => {
      checkKinds(entry, entries[0] ?? entry);
      const [key] = Object.values(entry);
      if (typeof key === 'string' && keys.has(key)) throw new Error('an earlier entry has the same key');
      keys.add(key);
      return make(entry, index);
    });
  });
}
