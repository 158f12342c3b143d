/*
 * Handles both steps of logging in and later maps tokens back to users. `preLogin` leaves a token
 * and salt in `tickets`, and `login` must present the same pair before it registers or finds the
 * account and issues a new session token. Tickets live in memory only, so a restart between the
 * two steps means starting over. Of the session token the account holds just the digest, which
 * `userIdOf` compares.
 */
import { createHash, randomBytes } from 'node:crypto';
import { z } from 'zod';
import { checked, type Reply } from '../core/module';
import { Refusal, refuse } from '../core/Refusal';
import type { World } from '../core/World';
import type { StandInSettings } from '../settings';
import type { SocketKind } from '../sockets/Hub';
import type { Call } from './parseCall';

export const GAME_API_PATH = '/game/api';
export const SOCKET_PATHS: Readonly<Record<SocketKind, string>> = { msg: '/ws/msg', chat: '/ws/chat' };

const DEV_PLATFORM = 'dev';
const id = z.string().min(1).max(128);
const preLoginArgs = z.tuple([id, id]);
const loginArgs = z.tuple([id, id, z.string(), z.string(), z.string()]);

/** The login server: trades credentials for a token, and knows whose a token is. */
export class LoginDesk {
  /** What the latest pre-login handed out, by identity. */
  private readonly tickets = new Map<string, { token: string; salt: string }>();

  constructor(
    private readonly world: World,
    private readonly settings: StandInSettings,
  ) {}

  userIdOf(token: unknown): number | undefined {
    if (typeof token !== 'string') return undefined;
    // Accounts hold digests, so the incoming token is hashed the same way before the search.
    const wanted = digest(token);
    return this.world.services.archive.findAccount(({ tokenDigest }) => tokenDigest === wanted)?.userId;
  }

  /** There is no channel here to ask, so any channel token will do as long as there is one. */
  preLogin({ args, pairs }: Call): Reply<'gameLogin.preLogin'> {
    const [platform, channelUser] = checked(preLoginArgs, args);
    // The development platform has fixed credentials from the settings, so it gets no ticket here.
    if (!pairs.token || !pairs.channel_code || platform === DEV_PLATFORM) refuse('BadCredentials');
    const openId = `${pairs.channel_code}_${channelUser}`;
    const ticket = { token: newSecret(), salt: newSecret() };
    // A second pre-login for the same identity replaces the first, whose token and salt then stop
    // working.
    this.tickets.set(identityOf(platform, openId), ticket);
    return { ...ticket, openId };
  }

  login({ args }: Call, origin: string): Reply<'gameLogin.login'> {
    const [openId, platform, , proof, salt] = checked(loginArgs, args);
    const identity = identityOf(platform, openId);
    const expected = platform === DEV_PLATFORM ? this.settings.devLogin : this.tickets.get(identity);
    // Without a ticket the left side is undefined, which never equals the text in `proof`, so an
    // unknown identity is refused here too.
    if (expected?.token !== proof || expected.salt !== salt) refuse('BadCredentials');

    return this.world.transact((transaction) => {
      const known = this.accountOf(identity);
      const ctx = known === undefined ? transaction.register(identity, false) : transaction.context(known);
      const token = newSecret();
      // Overwriting the digest ends the previous session: its token no longer matches any account.
      ctx.player.account.tokenDigest = digest(token);
      ctx.player.account.lastLoginTime = ctx.now;
      ctx.announce('loggedIn');
      // Waits for the commit, so a login that fails before then does not dismiss the player's
      // existing connection.
      transaction.onCommit((hub) => hub.dismiss(ctx.userId, new Refusal('LoggedInElsewhere')));
      const { guideId = 0, userLevel = 1 } = ctx.collect('gameLogin.login');
      const register = known === undefined;
      return { userId: ctx.userId, token, register, reqTime: ctx.now, guideId, userLevel, ...addresses(origin) };
    });
  }

  /** The user id that a login with this open id and the development credentials reaches, registering it if need be. */
  ensureAccount(openId: string): number {
    const identity = identityOf(DEV_PLATFORM, openId);
    return this.accountOf(identity) ?? this.world.transact((each) => each.register(identity, false).userId);
  }

  private accountOf(identity: string): number | undefined {
    // Sample players are passed over, so no login can reach one, even with an equal identity.
    return this.world.services.archive.findAccount((each) => !each.isSample && each.identity === identity)?.userId;
  }
}

function identityOf(platform: string, openId: string): string {
  // Escaping turns a ":" in the platform into "%3A", so the first ":" is the separator. Platform
  // "a:b" with id "c" gives "a%3Ab:c", distinct from "a" with "b:c".
  return `${encodeURIComponent(platform)}:${openId}`;
}

function addresses(origin: string) {
  // Only the leading "http" is replaced, so "https" becomes "wss" and keeps its encryption.
  const sockets = origin.replace(/^http/, 'ws');
  return {
    gameApiUrl: origin + GAME_API_PATH,
    gameWssUrl: sockets + SOCKET_PATHS.msg,
    chatWssUrl: sockets + SOCKET_PATHS.chat,
  };
}

function newSecret(): string {
  // Sixteen random bytes, written as 32 hex digits.
  return randomBytes(16).toString('hex');
}

function digest(token: string): string {
  return createHash('sha256').update(token).digest('hex');
}
