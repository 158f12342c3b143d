import { ParseSvrData } from '@/core/ParseSvrData';
import { GuildMatch_svrMatchItemData } from './GuildMatch_svrMatchItemData';
import { COUNTS_PER_TIER, GUILD_MATCH_LV, TIERS } from './guildmatchApi';

/** Where the player's guild stands in the competition, and its task board. */
export class GuildMatch_svrMatchData extends ParseSvrData {
  /** 1 when the guild takes part. */
  join = 0;
  /** 1 when the player joined the guild in time to compete. */
  memberJoinStatus = 0;
  matchLv = GUILD_MATCH_LV.COPPER;
  rankNum = 0;
  score = 0;
  /** How many more board tasks the player may take. */
  oddTaskCnt = 0;
  specialFlowers: number[] = [];
  historyInfo = '';
  /** The counts of each tier, the lowest tier first. */
  historyArr = historyOf('');
  taskList: GuildMatch_svrMatchItemData[] = [];
  /** The row ids of the claimed boxes. */
  rewardIds: number[] = [];

  /** The player's own task first, then the most stars. */
  sortTaskList(): void {
    this.taskList.sort((a, b) => Number(b.isMe) - Number(a.isMe) || b.grade - a.grade || a.pos - b.pos);
  }

  protected override custom(key: string, value: unknown): boolean {
    switch (key) {
      case 'join':
        this.join = value ? 1 : 0;
        return true;
      case 'taskList':
        this.taskList = Array.isArray(value) ? value.map(boardTaskOf) : [];
        this.sortTaskList();
        return true;
      case 'historyInfo':
        this.historyInfo = String(value);
        this.historyArr = historyOf(this.historyInfo);
        return true;
      default:
        return false;
    }
  }
}

function boardTaskOf(record: object): GuildMatch_svrMatchItemData {
  const task = new GuildMatch_svrMatchItemData();
  task.parse(record);
  return task;
}

function historyOf(text: string): number[][] {
  const pieces = text.split(',');
  const countAt = (index: number) => Number.parseInt(pieces[index] ?? '', 10) || 0;
  return TIERS.map((_, group) =>
    Array.from({ length: COUNTS_PER_TIER }, (_, index) => countAt(group * COUNTS_PER_TIER + index)),
  );
}
