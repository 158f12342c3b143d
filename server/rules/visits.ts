import type { VisitDeed, VisitorRecord } from '@/game/characters/charactersApi';
import { type Context, refuse } from '../kit';
import { pushRedDot } from './redDots';

declare module '../core/state' {
  interface PlayerState {
    /** What the player did in other homes today, as the user ids of the hosts. */
    outings: { liked: number[]; stepped: number[]; stoleFrom: number[] };
    /** What others did in the player's home. */
    guestbook: {
      records: VisitorRecord[];
      visits: number;
      /** The times of this week's visits. */
      recentVisits: number[];
      /** Somebody has signed since the player last read it. */
      hasNews: boolean;
      isBadgeOff: boolean;
    };
  }
  interface Announcements {
    /** Heard by the host. */
    guestbookSigned: VisitorRecord;
    stole: { hostId: number; flowerId: number };
  }
}

const RECORDS_KEPT = 100;

/** The host of the home that the player is in as a guest. Refuses a player who stands anywhere else. */
export function hostOf(ctx: Context, hostId: number): Context {
  if (ctx.home.kind !== 'person' || ctx.home.id !== hostId) refuse('NotInHome');
  return hostId === ctx.userId ? refuse('NotAllowed', 'this is the own home') : ctx.other(hostId);
}

/** Leaves a trace of the player in a host's guestbook. */
export function signGuestbook(ctx: Context, host: Context, deed: VisitDeed, flowerId = 0): void {
  const { guestbook } = host.player;
  const record = { uid: ctx.userId, b: deed, t: ctx.now, f: flowerId };
  guestbook.records = [record, ...guestbook.records].slice(0, RECORDS_KEPT);
  guestbook.hasNews = true;
  host.announce('guestbookSigned', { ...record });
  pushRedDot(host, 'visit');
}
