/*
 * Turns two short lists into table rows for the gifts of the advertising screen and for the
 * rewards at milestones of watched videos. The position in a list matters: it sets the sorting of
 * the gifts, and the id and target of each milestone. The texts are made from the same gifts, so
 * every name key in the rows has its text.
 */
import { Function_ID } from '@/core/unlock/Function_ID';
import { ADGiftType } from '@/game/purchase/advertApi';
import { LimitPeriod } from '@/game/purchase/LimitPeriod';
import { WISH_TICKET } from '../draws/catalogue';
import { BREAK_CRYSTAL, COIN, GEM, LUCKY_BAG, PLANT_SPEED_UP, TABLE_SPEED_UP, WATER } from '../items/catalogue';
import type { Reward } from '../mainui/goals';
import { collect } from '../pack';
import { AdGift } from './catalogue';

// biome-ignore format: one gift to a line
const GIFTS: readonly [id: number, name: string, period: LimitPeriod, limit: number, reward: Reward[]][] = [
  [AdGift.Free, '每日小礼', LimitPeriod.Day, 1, [[COIN, 100], [WATER, 5]]],
  [AdGift.Daily, '钻石小礼', LimitPeriod.Day, 3, [[GEM, 10], [COIN, 200]]],
  [AdGift.Weekly, '加速补给', LimitPeriod.Week, 5, [[PLANT_SPEED_UP, 2], [TABLE_SPEED_UP, 2]]],
  [AdGift.Monthly, '好运补给', LimitPeriod.Month, 5, [[LUCKY_BAG, 1], [WATER, 20]]],
  [AdGift.Once, '首映纪念', LimitPeriod.Lifetime, 1, [[GEM, 30], [WISH_TICKET, 1]]],
];

/**
 * The targets are 3, 6, 9 and 12 videos for the four rewards below.
 */
const VIDEOS_PER_MILESTONE = 3;
const MILESTONES: readonly Reward[] = [
  [GEM, 20],
  [LUCKY_BAG, 2],
  [BREAK_CRYSTAL, 1],
  [GEM, 100],
];

/**
 * The ids of the milestones start from the function's id times 1000, which keeps them apart from
 * those of other functions for up to 999 milestones. Reordering the rewards moves them to other
 * ids and targets.
 */
export const adGiftTables = {
  advertising: GIFTS.map(([id, , period, limit, reward], index) => ({
    id,
    function_id: Function_ID.ADGift_1049,
    name: `advertising_${id}`,
    limitation_type: period,
    limitation_number: limit,
    sort: index + 1,
    gift_type: id === AdGift.Free ? ADGiftType.Free : ADGiftType.Video,
    reward,
  })),
  public_progress_reward: MILESTONES.map((reward, index) => ({
    id: 1000 * Function_ID.AD_1047 + index + 1,
    function_id: Function_ID.AD_1047,
    target_value: VIDEOS_PER_MILESTONE * (index + 1),
    target_reward: [reward],
  })),
};

/**
 * The key must match the `name` column above.
 */
export const adGiftTexts = collect(GIFTS, ([id, name]) => ({ [`advertising_${id}`]: name }));
