import { drop, ID_COUNTS_FROM_ONE, itemList, nonEmptyItemList } from './commonColumns';
import { atLeast, id, joined, list, number, ref, required, table, text, textKey, value } from './schema';

/** Guilds, the guild competition and ranking rewards. */
export const guildTables = {
  guild_lv: table(
    'id',
    {
      id,
      exp: number,
      members: number,
      /** Post and its most holders. */
      jobtitle_number: list(ref('guild_member_power'), number),
      /** Daily caps of guild gold, then guild experience. */
      donate_rewards_limit: itemList,
      competition_task: list(),
      blackMarketItems: itemList,
      /** Diamonds, before bargaining. */
      blackMarketCosts: number,
      blackMarketBargainCnt: number,
      blackMarketBargainDropId: number,
    },
    ID_COUNTS_FROM_ONE,
  ),
  /** Posts and their permission bits. */
  guild_member_power: table('id', { id, name: textKey, icon: text, power: number }),
  guild_donate: table('id', {
    id,
    name: text,
    /** Donations allowed per day. */
    donate_number: number,
    donate_cost: nonEmptyItemList,
    /** Guild experience first, guild gold second. */
    donate_reward: atLeast(2, itemList),
  }),
  guild_gift: table('id', {
    id,
    score: number,
    icon: text,
    name: textKey,
    source: value,
    /** Seconds in which the box can be claimed. */
    effectTime: number,
    drawLimit: number,
    dropId: drop,
    /** 1 ordinary, 2 rare. */
    package: number,
    /** The words between the sender's and the box's name. */
    zhongjian: textKey,
  }),
  guild_gift_gradient: table(
    'id',
    { id, name: textKey, pic: text, level: number, score: number, reward: itemList },
    ID_COUNTS_FROM_ONE,
  ),
  guild_flag: table('id', { id, pic: text }),
  guildTask: table('id', {
    id,
    /** 1: `iconValue` is a picture id; otherwise an item id. */
    iconType: number,
    iconValue: number,
    grade: number,
    taskId: ref('task'),
    /** Time limit in seconds. */
    taskTimes: number,
  }),
  guildSelfTask: table('id', {
    id,
    taskId: ref('task'),
    /** 1: open from the tier `unlockValue` on. */
    unlockLimit: number,
    unlockValue: number,
  }),
  rank: table('id', {
    id,
    rank_id: required(value),
    /** First and last place. */
    number: required(joined(number, number)),
    rank_reward: itemList,
    sending: list(),
  }),

  // The client never loads the rest.
  guild_star: table('starId', { starId: id, starName: text, starSpine: text }),
  guild_star_special_flower: table('id', { id, type: number, weight: number, flowerId: number, UnlockID: number }),
};
