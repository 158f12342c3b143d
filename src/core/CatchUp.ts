import { EventID, type EventPayload } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import { MS_PER_SECOND } from '@/base/time';
import { guarded, platform, randomRange } from '@/engine';
import type { GameInitOtherReply, GameInitReply } from '@/game/player/playerApi';
import { ZqCore } from '@/launcher/ZqCore';
import { CallOrder } from '@/net/CallOrder';
import { LostActions } from '@/net/LostActions';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import { UIManager } from '@/ui/UIManager';
import { GameLogic } from './GameLogic';
import { ModuleManagerBase } from './ModuleManagerBase';
import type { RedDotFlags } from './redpoint/redPointApi';

/** What a client starts from, and what it is put right by. */
export type StartUpData = Omit<GameInitReply & GameInitOtherReply, 'code' | 'deltaItems'> & {
  readonly redDots: Partial<RedDotFlags>;
};

/** The server may still act on a call that the client has given up, for 5 s by a clock of whole seconds. */
const LATE_CALL_SECONDS = 6;
/** A mishap this soon after the last may be one that catching up does not cure. */
const CALM_SECONDS = 10;
const FIRST_PAUSE_SECONDS = 3;
const LONGEST_PAUSE_SECONDS = 60;
/** The client's clock runs ahead of the server's, and a question asked too early would fetch yesterday again. */
const MARGIN_SECONDS = 2;
/** All clients have their midnight at once, so each asks a while after it. */
const LONGEST_MIDNIGHT_DELAY_SECONDS = 60;
/** The second loop stands still for longer only while the page sleeps or the map changes. */
const LONGEST_STANDSTILL_SECONDS = 10;

class CatchUpRequest extends NetRequestBase {
  /** The last time. */
  askedAt = 0;

  /** An answer that any action has crossed would count its gains twice, or not at all. */
  ask(): Promise<StartUpData | undefined> {
    const questions = () => {
      this.askedAt = platform().clock.elapsed();
      return Promise.all([
        this.askOrFail(NetApi.Init),
        this.askOrFail(NetApi.InitOther),
        this.askOrFail(NetApi.Red_Init),
      ]).then(
        ([own, other, redDots]) => ({ ...own, ...other, redDots }),
        () => undefined,
      );
    };
    const news = [NetApi.Init, NetApi.Red_Init].map(CallOrder.about);
    return CallOrder.ask([CallOrder.everything, ...news], questions);
  }
}

/**
 * Puts the client right when it may have missed something: a call without an answer, a broken connection, a page that
 * slept, a midnight, of which the server tells nothing. The start-up data is asked for anew, each module takes over
 * what differs, and then whoever keeps other answers of the server asks again.
 */
export class CatchUp extends ModuleManagerBase {
  private readonly request = new CatchUpRequest();
  private today = '';
  /** By the server's clock, which goes on while the page sleeps. All else goes by one that never jumps. */
  private loopedAt = Infinity;
  private askAt = Infinity;
  private askLastAt = Infinity;
  /** When the news of a midnight is due. */
  private newDayAt = Infinity;
  private isAsking = false;
  private calmAt = -Infinity;
  private reopenedAt = -Infinity;
  /** Since there was calm. */
  private catchUps = 0;
  /** In a row. */
  private failures = 0;
  /** Other things were missed than pushes. */
  private lacksAnswers = false;
  /** An action got no answer, so other answers may be old now, and again the last time. */
  private mayActYet = false;

  override __Awake__(): void {
    this.today = currentDay();
    EventMgr.on(EventID.NEWS_MISSED, this.noteMiss, this);
    EventMgr.on(EventID.ACTION_NOT_SENT, this.hurry, this);
  }

  /** Runs on a map only, so that no change of scene is caught in the middle. */
  override __SecondLoop__(): void {
    const now = elapsedSeconds();
    const hasSlept = ZqCore.now - this.loopedAt > LONGEST_STANDSTILL_SECONDS;
    // The clock may also be set back over midnight, which then comes twice.
    if (this.today !== currentDay()) this.newDayAt = now + randomRange(0, LONGEST_MIDNIGHT_DELAY_SECONDS);
    // An open screen would go on showing yesterday, and a page that has slept asks at once in any case.
    if (this.newDayAt < Infinity && (hasSlept || UIManager.Instance.HasViewOpend)) this.newDayAt = now;
    const isNewDay = now >= this.newDayAt;
    if (isNewDay) {
      this.newDayAt = Infinity;
      this.lacksAnswers = true;
    }
    if (isNewDay || hasSlept) {
      this.askAt = now;
      this.askLastAt = now + LATE_CALL_SECONDS;
    }
    this.today = currentDay();
    this.loopedAt = ZqCore.now;
    if (now >= Math.min(this.askAt, this.askLastAt) && !this.isAsking) void this.run(now);
  }

  /**
   * A call got no answer, or the message socket was closed for a while. The first such mishap is seen to at once. While
   * they go on, the server is asked ever more rarely, as catching up may be what causes them.
   */
  private noteMiss(call?: EventPayload<EventID.NEWS_MISSED>): void {
    const { Params1: isAction, Params2: tappedAt } = call ?? {};
    const now = elapsedSeconds();
    const isSequel = call ? this.isAsking || now < this.calmAt : now < this.reopenedAt + CALM_SECONDS;
    if (call) this.calmAt = now + CALM_SECONDS;
    else this.reopenedAt = now;
    if (isAction === false) {
      this.lacksAnswers = true;
      if (this.askAt < Infinity) return;
    }
    if (!isSequel) this.catchUps = 0;
    const pausedUntil = now + pauseAfter(this.catchUps);
    this.askAt = Math.min(this.askAt, pausedUntil);
    if (isAction) this.mayActYet = true;
    // The last of many mishaps is seen to once they are over.
    const overAt = now + LATE_CALL_SECONDS;
    // An action that no tap has caused may come of the last catch-up itself, so it waits for the pause to end.
    if (isAction && tappedAt === undefined) this.askLastAt = Math.max(overAt, Math.min(this.askLastAt, pausedUntil));
    else if (isAction || (!call && isSequel)) this.askLastAt = overAt;
  }

  /** The player has tapped what is held back until the client has caught up, and waits for that. */
  private hurry({ Params1: isInDoubt }: EventPayload<EventID.ACTION_NOT_SENT>): void {
    const soonest = this.request.askedAt / MS_PER_SECOND + FIRST_PAUSE_SECONDS;
    if (!isInDoubt || this.failures === 0) return;
    // The pauses begin anew, or whoever taps now and then would make them the longest.
    this.failures = 1;
    this.askAt = Math.min(this.askAt, soonest);
  }

  private async run(now: number): Promise<void> {
    const lacksAnswers = this.lacksAnswers || this.mayActYet;
    if (now >= this.askLastAt) {
      this.askLastAt = Infinity;
      this.mayActYet = false;
    }
    this.askAt = Infinity;
    this.lacksAnswers = false;
    this.catchUps++;
    this.isAsking = true;
    const data = await this.request.ask();
    this.isAsking = false;
    const endedAt = elapsedSeconds();
    this.calmAt = endedAt + CALM_SECONDS;
    this.failures = data ? 0 : this.failures + 1;
    if (!data) {
      this.askAt = Math.min(this.askAt, endedAt + pauseAfter(this.failures));
      this.lacksAnswers ||= lacksAnswers;
      return;
    }
    GameLogic.Modules.CallModule_CatchUp(data);
    CallOrder.everything.noteChange();
    LostActions.noteCaughtUp(platform().clock.elapsed() - this.request.askedAt);
    if (lacksAnswers) guarded(() => EventMgr.emit(EventID.RENEW_ANSWERS));
    guarded(() => EventMgr.emit(EventID.CAUGHT_UP));
  }
}

/** Differs by client, as an outage is one for all of them. */
function pauseAfter(times: number): number {
  if (times === 0) return 0;
  const longest = Math.min(FIRST_PAUSE_SECONDS * 2 ** (times - 1), LONGEST_PAUSE_SECONDS);
  return randomRange(longest / 2, longest);
}

function elapsedSeconds(): number {
  return platform().clock.elapsed() / MS_PER_SECOND;
}

function currentDay(): string {
  return new Date((ZqCore.now - MARGIN_SECONDS) * MS_PER_SECOND).toDateString();
}
