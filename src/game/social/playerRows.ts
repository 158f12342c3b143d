import { GameLogic } from '@/core/GameLogic';
import type { UserInfo_item } from '@/game/player/cells/UserInfo_item';
import type { ShowUserInfo_Data } from '@/game/player/ShowUserInfo_Data';

/** A row that names a player, and is given their record later. */
export interface PlayerRow {
  readonly uId: number;
  userInfo?: ShowUserInfo_Data | undefined;
}

/** Gives each row its player's record, as far as they can be had. `anew` fetches those that are cached too. */
export function attachRecords(rows: readonly PlayerRow[], { anew = false }, done?: () => void): void {
  const { UserInfoCache } = GameLogic.Modules;
  const attach = (records: readonly ShowUserInfo_Data[]) => {
    for (const row of rows) row.userInfo = records.find(({ userId }) => userId === row.uId);
    done?.();
  };
  for (const row of rows) row.userInfo = UserInfoCache.GetUserInfoById(row.uId) ?? undefined;
  UserInfoCache.GetUserInfoListByIds([...new Set(rows.map(({ uId }) => uId))], attach, anew);
}

/** Without a record the card is hidden: a recycled cell still holds that of another player. */
export function showCard(card: UserInfo_item, row: PlayerRow | undefined): void {
  card.node.active = row?.userInfo !== undefined;
  if (row?.userInfo) card.SetData(row.userInfo);
}
