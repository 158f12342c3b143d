import { TimerManager } from '@/base/TimerManager';
import type { CJ_guildTask } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { ParseSvrData } from '@/core/ParseSvrData';
import { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';

export enum BoardTaskStatus {
  /** Untaken, or the take has run out. */
  Free = 0,
  Running = 1,
  /** Only ever the player's own. */
  Claimable = 2,
}

/** One position of the guild's task board. Replies update it in place, so every screen holds the same object. */
export class GuildMatch_svrMatchItemData extends ParseSvrData {
  pos = 0;
  id = 0;
  taskId = 0;
  isSpecialTask = 0;
  curCnt = 0;
  needCnt = 0;
  limitedTime = 0;
  receiveUserId = 0;
  /** Whoever has taken it. */
  playerData: ShowUserInfo_Data | undefined;

  get cfg(): CJ_guildTask | undefined {
    return CJTable.Instance.Config_guildTask_map.get(this.id);
  }

  /** Its stars. */
  get grade(): number {
    return this.cfg?.grade ?? 0;
  }

  get isMe(): boolean {
    return this.hasHolder && Number(this.receiveUserId) === GameLogic.Modules.User.UserID;
  }

  get isTasking(): boolean {
    return this.hasHolder && this.oddTime > 0;
  }

  /** Negative once the time is up. */
  get oddTime(): number {
    return this.limitedTime - TimerManager.Instance.getServerTime();
  }

  get status(): BoardTaskStatus {
    if (!this.isTasking) return BoardTaskStatus.Free;
    return this.isMe && this.curCnt >= this.needCnt ? BoardTaskStatus.Claimable : BoardTaskStatus.Running;
  }

  protected override custom(key: string, value: unknown): boolean {
    if (key !== 'playerData') return false;
    const isFilled = typeof value === 'object' && value !== null && Object.keys(value).length > 0;
    this.playerData = isFilled ? new ShowUserInfo_Data(value) : undefined;
    return true;
  }

  protected override parseEnd(): void {
    if (this.isMe) this.playerData = GameLogic.Modules.User.myselfBaseData;
    else if (!this.hasHolder) this.playerData = undefined;
  }

  private get hasHolder(): boolean {
    return Number(this.receiveUserId) > 0;
  }
}
