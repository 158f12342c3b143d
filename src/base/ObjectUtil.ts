/** Copying of data values. */
export class ObjectUtil {
  /** True for a record or class instance; false for lists, dates and maps. */
  static isObject(value: unknown): value is Record<string, unknown> {
    return Object.prototype.toString.call(value) === '[object Object]';
  }

  /** The value must be free of cycles. A class instance comes back as a plain record of its own fields. */
  static deepCopy<T>(value: T): T;
  static deepCopy(value: unknown): unknown {
    if (typeof value !== 'object' || value === null) return value;
    if (value instanceof Date) return new Date(value);
    if (Array.isArray(value)) return value.map((element) => ObjectUtil.deepCopy(element));
    if (value instanceof Map) return new Map([...value].map(copyEntry));
    return Object.fromEntries(Object.entries(value).map(copyEntry));
  }

  /** Keeps only what JSON can carry. */
  static copy<T>(value: T): T {
    return JSON.parse(JSON.stringify(value));
  }

  static cloneMap<K, V>(map: ReadonlyMap<K, V>): Map<K, V> {
    return new Map(ObjectUtil.copy([...map]));
  }
}

function copyEntry<K>([key, value]: [K, unknown]): [K, unknown] {
  return [key, ObjectUtil.deepCopy(value)];
}
