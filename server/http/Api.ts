/*
 * Turns a parsed call into its reply. `answer` wraps `dispatch`, which checks signature and body
 * size, hands the two login calls to the desk, and for all others finds the user by token and the
 * route by name before running the route in a transaction. Refusals may be thrown at any depth,
 * and `answer` makes them replies.
 */
import { signature } from '@/net/http/signature';
import { Refusal, refuse } from '../core/Refusal';
import type { Transaction } from '../core/Transaction';
import type { World } from '../core/World';
import type { StandInSettings } from '../settings';
import type { LoginDesk } from './LoginDesk';
import { type HttpRequest, splitAddress } from './messages';
import type { Call } from './parseCall';

/** Checks a call's signature, token and method, and runs its route. */
export class Api {
  constructor(
    private readonly world: World,
    private readonly desk: LoginDesk,
    private readonly settings: StandInSettings,
  ) {}

  /** The reply to a call, be it a refusal. Only a bug throws. */
  answer(call: Call, request: HttpRequest, replyDelayMs: number): { code: number } {
    try {
      // The code is set last, so no field of a route's reply can replace the 0.
      return { ...this.dispatch(call, request, replyDelayMs), code: 0 };
    } catch (error) {
      if (error instanceof Refusal) return error.reply;
      throw error;
    }
  }

  private dispatch(call: Call, request: HttpRequest, replyDelayMs: number): object {
    const { signSuffix, maxUploadBytes, pushLagMs } = this.settings;
    const { method, body = new Uint8Array() } = request;
    if (call.pairs.sign !== signature(call.pairs, signSuffix)) refuse('BadSignature');
    if (body.length > maxUploadBytes) refuse('BodyTooLarge', `at most ${maxUploadBytes} bytes`);
    // The two login calls come before the token check, because their callers have no token yet.
    if (call.api === 'gameLogin.preLogin') return this.desk.preLogin(call);
    if (call.api === 'gameLogin.login') return this.desk.login(call, splitAddress(request).origin);

    const [token, ...args] = call.args;
    const userId = this.desk.userIdOf(token) ?? refuse('BadToken');
    const route = this.world.services.routes.get(call.api) ?? refuse('UnknownApi', call.api);
    if (method !== route.method) refuse('BadRequest', `${call.api} takes a ${route.method}`);
    // A route's own fields are spread after `deltaItems` and win over it; a route that returns
    // nothing adds none.
    const work = (transaction: Transaction) => {
      const ctx = transaction.context(userId);
      return { deltaItems: ctx.items.delta, ...(route.handle(ctx, args, body) ?? {}) };
    };
    // The lag is added to the reply's own delay: 200 and 50 make 250 ms.
    return this.world.transact(work, replyDelayMs + pushLagMs, Number(call.pairs.timestamp));
  }
}
