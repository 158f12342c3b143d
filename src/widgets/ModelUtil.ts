import { Dictionary } from '@/base/Dictionary';

/** A new instance with the record's fields copied over its defaults; the copy is shallow. */
export function Object2Class<T extends object>(type: new () => T, record: object | null | undefined): T {
  return Object.assign(new type(), record);
}

/** Anything that is not a list gives an empty one. */
export function ObjectArr2ClassArr<T extends object>(type: new () => T, records: unknown): T[] {
  return Array.isArray(records) ? records.map((record) => Object2Class(type, record)) : [];
}

/** The keys stay text, also those that look like numbers. */
export function ObjectMap2ClassMap<T extends object>(
  type: new () => T,
  records: Readonly<Record<string, object>> | null | undefined,
): Dictionary<string, T> {
  const instances = new Dictionary<string, T>();
  for (const [key, record] of Object.entries(records ?? {})) instances.add(key, Object2Class(type, record));
  return instances;
}
