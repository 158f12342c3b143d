/** Writes values as query text. Requests use the form of `toQuery` instead. */
export class ReqUtil {
  static getUrlParam(value: unknown): string {
    if (typeof value === 'string') return `"${value}"`;
    if (Array.isArray(value)) return `[${value.map((item) => ReqUtil.getUrlParam(item)).join(',')}]`;
    if (typeof value !== 'object' || value === null) return String(value);
    return Object.entries(value)
      .map(([key, item]) => `${key}=${ReqUtil.getUrlParam(item)}`)
      .join('&');
  }
}
