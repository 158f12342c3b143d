export interface HttpRequest {
  readonly method: string;
  /** A full address, or a path with its query when `headers` names the host. */
  readonly url: string;
  /** With lower-case names. */
  readonly headers?: Readonly<Record<string, string | string[] | undefined>>;
  readonly body?: Uint8Array;
}

export interface HttpResponse {
  /** 0 stands for a broken connection. */
  readonly status: number;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Uint8Array;
  /** Where the body lies, if it is a file. */
  readonly file?: SiteFile;
}

export interface SiteFile {
  readonly root: string;
  readonly path: string;
}

export interface Address {
  readonly origin: string;
  /** As it was sent, neither decoded nor normalised; so is the query. */
  readonly path: string;
  readonly query: string;
}

export function splitAddress({ url, headers }: Pick<HttpRequest, 'url' | 'headers'>): Address {
  const [, origin, path, query = ''] = /^(\w+:\/\/[^/?]*)?([^?]*)(?:\?(.*))?$/s.exec(url) ?? [];
  return { origin: origin ?? `http://${headers?.host ?? '127.0.0.1'}`, path: path || '/', query };
}

export function textResponse(status: number, text: string, type = 'text/plain'): HttpResponse {
  const headers = { 'content-type': `${type}; charset=utf-8`, 'cache-control': 'no-store' };
  return { status, headers, body: new TextEncoder().encode(text) };
}

export function jsonResponse(reply: object): HttpResponse {
  return textResponse(200, JSON.stringify(reply), 'application/json');
}

export function percentDecoded(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}
