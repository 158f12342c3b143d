import { type HttpResponse, jsonResponse, textResponse } from './http/messages';
import type { SocketKind } from './sockets/Hub';

/** A refusal with an error code, an HTTP status with any body, or a connection that breaks. */
export type Failure = { readonly code: number } | { readonly status: number; readonly body?: string } | 'disconnect';

/** What a delay holds back. */
type Held = 'answer' | 'reply' | 'request';

export type Mishap =
  | { readonly kind: 'fail'; readonly failure?: Failure }
  | { readonly kind: 'delay'; readonly ms: number; readonly held: Held }
  | { readonly kind: 'lose' };

interface Plan {
  readonly target: string | RegExp;
  readonly mishap: Mishap;
  remaining: number;
}

/**
 * Mishaps that a test has ordered. A target is an API name, the end of a file's path, or a pattern for either.
 * Each order holds for the next `times` requests that match; pass `Infinity` and `clear()` it later for an outage.
 */
export class Faults {
  /** The mishaps that requests have met, oldest first. */
  readonly met: Mishap[] = [];
  private plans: Plan[] = [];
  private readonly refusedSockets = new Set<SocketKind>();

  /** The request changes nothing. By default a call is refused as "server busy" and a file gets status 500. */
  fail(target: string | RegExp, failure?: Failure, times = 1): void {
    this.plans.push({ target, mishap: { kind: 'fail', failure }, remaining: times });
  }

  /** The request takes effect at once, but its reply and pushes wait on the stand-in's clock. */
  delay(target: string | RegExp, ms: number, times = 1): void {
    this.plans.push({ target, mishap: { kind: 'delay', ms, held: 'answer' }, remaining: times });
  }

  /** The request takes effect at once and its pushes leave on time, so that they overtake the reply. */
  delayReply(target: string | RegExp, ms: number, times = 1): void {
    this.plans.push({ target, mishap: { kind: 'delay', ms, held: 'reply' }, remaining: times });
  }

  /** The request is late itself: whatever is asked meanwhile finds the world as it was. */
  delayRequest(target: string | RegExp, ms: number, times = 1): void {
    this.plans.push({ target, mishap: { kind: 'delay', ms, held: 'request' }, remaining: times });
  }

  /** The request changes nothing and is never answered. */
  lose(target: string | RegExp, times = 1): void {
    this.plans.push({ target, mishap: { kind: 'lose' }, remaining: times });
  }

  /** Turns away new connections, of one kind or both, until `clear`. */
  refuseSockets(kind?: SocketKind): void {
    for (const each of kind ? [kind] : (['msg', 'chat'] as const)) this.refusedSockets.add(each);
  }

  clear(): void {
    this.plans = [];
    this.refusedSockets.clear();
  }

  refuses(kind: SocketKind): boolean {
    return this.refusedSockets.has(kind);
  }

  /** Uses up the next mishap ordered for an API name or a path. */
  take(name: string): Mishap | undefined {
    const plan = this.plans.find(({ target, remaining }) => remaining > 0 && matches(target, name));
    if (!plan) return undefined;
    plan.remaining--;
    this.met.push(plan.mishap);
    return plan.mishap;
  }
}

function matches(target: string | RegExp, name: string): boolean {
  if (target instanceof RegExp) return name.search(target) >= 0;
  return name.startsWith('/') ? name.endsWith(target) : name === target;
}

export function responseOf(failure: Failure): HttpResponse {
  if (failure === 'disconnect') return textResponse(0, '');
  if ('status' in failure) return textResponse(failure.status, failure.body ?? '');
  return jsonResponse({ code: failure.code, info: 'Failed on request' });
}
