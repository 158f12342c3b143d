import { Dictionary } from '@/base/Dictionary';

/** The properties of an analytics report, sent in the order in which they were given. */
export type Properties = Dictionary<string, unknown> | Readonly<Record<string, unknown>>;

/** A property set as a JSON object, its values as they are. */
export function toRecord(properties: Properties): Record<string, unknown> {
  return properties instanceof Dictionary ? Object.fromEntries(properties) : properties;
}

/** A property set as a JSON object, and so every set or map inside it. */
export function toNestedRecord(properties: Properties): Record<string, unknown> {
  if (properties instanceof Dictionary) return properties.toObject();
  const set = new Dictionary<string, unknown>();
  for (const [key, value] of Object.entries(properties)) set.set(key, value);
  return set.toObject();
}
