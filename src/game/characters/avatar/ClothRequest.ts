/*
 * Passes the clothes calls to the base class, with callbacks for the outcome.
 */
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure, type OnReply } from '@/net/NetRequestBase';

/** The calls about the player's clothes. */
export class ClothRequest extends NetRequestBase {
  SaveCloth(clothIds: number[], complete: () => void, fail: OnFailure): void {
    // The outer array holds the call's arguments, of which the id list is one.
    this.sendRequest(NetApi.Cloth_Save, [clothIds], complete, fail);
  }

  ClothInit(complete: OnReply<typeof NetApi.Cloth_Init>): void {
    this.askShared(NetApi.Cloth_Init, [], complete);
  }
}
