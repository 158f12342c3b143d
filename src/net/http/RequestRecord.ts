import { NetApi } from '../NetApi';

/** One request before it is written into a query. The order of the keys is the order on the wire. */
export type RequestRecord = {
  version: string;
  timestamp: number;
  appName?: string;
  '*': [api: string, args: readonly unknown[]];
  channel_code?: number;
  token?: string;
  sign?: string;
};

/** The body of an upload. */
export interface UploadRecord {
  /** Base64 text of the body, for the log. */
  infoData: string;
  senddata: Uint8Array;
}

/** A parsed reply, before anything is known of its fields. */
export type RawReply = { code?: number; info?: string; [field: string]: unknown };

export enum HttpEvent {
  ERROR500 = 'Internal_server_error',
  NO_NETWORK = 'http_request_no_network',
  UNKNOWN_ERROR = 'http_request_unknown_error',
  TIMEOUT = 'http_request_timout',
}

/** What an error callback receives: the server's refusal (`code`, `info`), or else a record of what went wrong. */
export interface NetFailure {
  code?: number;
  info?: string;
  /** The address without its query. */
  url?: string;
  /** The request without its credentials. */
  params?: string;
  /** Absent when the server answered with nothing usable. */
  event?: HttpEvent;
  /** There was no network to send it. */
  isUnsent?: true;
  /** The call was not sent, because one that was on its way stood for it. This is no refusal. */
  isIgnored?: true;
  /** Likewise not sent: a call ahead of it has changed what the player wanted, such as the price. */
  isOutdated?: true;
}

/** The keys that travel as plain pairs in front of `*`. */
export const specialKeys: readonly string[] = ['version', 'timestamp', 'channel_code', 'token', 'sign', 'appName'];

/** The query of a record. The JSON text comes last and raw: the server takes everything after "*=". */
export function toQuery(record: RequestRecord): string {
  const pairs = Object.entries(record)
    .filter(([key]) => specialKeys.includes(key))
    .map(([key, value]) => `${key}=${value}&`);
  return `${pairs.join('')}*=${JSON.stringify(record['*'])}`;
}

/** A login's arguments end with the token and the salt. */
const PUBLIC_LOGIN_ARGS = 3;

/** The arguments of a call that may be logged. */
export function publicArgs(api: string, args: readonly unknown[]): readonly unknown[] {
  switch (api) {
    case NetApi.PreLogin:
      return args;
    case NetApi.Login:
      return args.slice(0, PUBLIC_LOGIN_ARGS);
    case NetApi.Guild_setPassword:
    case NetApi.Guild_checkPassword:
      return [];
    default:
      return args.slice(1);
  }
}

/** A copy of a request that is fit for the log. */
export function publicRecord({ token: _token, ...record }: RequestRecord): RequestRecord {
  const [api, args] = record['*'];
  return { ...record, '*': [api, publicArgs(api, args)] };
}

/** The fields of a reply whose own fields may be secret: a wrapped reply, and a guild with its home's password. */
const SECRET_HOLDERS = ['data', 'guild', 'guildInfo'];

/** A copy of a reply that is fit for the log. */
export function publicReply({ token: _token, salt: _salt, password: _password, ...reply }: RawReply): RawReply {
  for (const key of SECRET_HOLDERS) if (isRawReply(reply[key])) reply[key] = publicReply(reply[key]);
  return reply;
}

export function isRawReply(value: unknown): value is RawReply {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The JSON object that a text holds, if it holds one. */
export function parseReply(text: string): RawReply | undefined {
  try {
    const value: unknown = JSON.parse(text);
    return isRawReply(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
