import type { z } from 'zod';

/** The value of a JSON text from outside, or nothing when it is malformed or of another shape. */
export function parseJson<T>(text: string, schema: z.ZodType<T>): T | undefined {
  try {
    return schema.parse(JSON.parse(text));
  } catch {
    return undefined;
  }
}
