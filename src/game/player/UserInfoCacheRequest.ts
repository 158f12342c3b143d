import { NetApi } from '@/net/NetApi';
import { NetRequestBase } from '@/net/NetRequestBase';
import type { PlayerRecord, UserInfoRequestType } from './playerApi';

/** Fetches several players' records at once. */
export class UserInfoCacheRequest extends NetRequestBase {
  /** A failure gives no records. */
  async batchGet(ids: readonly number[], getType: UserInfoRequestType): Promise<PlayerRecord[]> {
    const reply = await this.sendShared(NetApi.RoleInfo_batchGet, [...ids], getType);
    return reply?.roleInfo ?? [];
  }
}
