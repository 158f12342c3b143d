/*
 * Sends layouts and skin changes through the shared request base. Both uploads carry the same body
 * and differ only in their endpoint, and each hands the server's reply to its done callback.
 */
import type { UploadRecord } from '@/net/http/RequestRecord';
import { NetApi } from '@/net/NetApi';
import { NetRequestBase, type OnFailure, type Subject } from '@/net/NetRequestBase';
import type { SavedLayout } from '../mapunitsApi';
import type { DBuffer } from './DBuffer';

/** The two layout uploads and the change of a skin. */
export class DecoRequest extends NetRequestBase {
  protected override readonly subjects: readonly Subject[] = [
    { inTurn: [NetApi.SaveBuildingDeco], isFree: true },
    { inTurn: [NetApi.Guild_Decorate], isFree: true },
  ];

  Send_Deco(layout: DBuffer, done: (reply: SavedLayout) => void, onError?: OnFailure): void {
    this.sendPost(NetApi.SaveBuildingDeco, [], uploadOf(layout), done, onError);
  }

  req_SaveGuildDecoData(layout: DBuffer, done: (reply: SavedLayout) => void, onError?: OnFailure): void {
    this.sendPost(NetApi.Guild_Decorate, [], uploadOf(layout), done, onError);
  }

  /**
   * Sent as an ordinary request with the skin as its one parameter; isStillWanted goes on to the
   * base class.
   */
  req_ChangeDecoSkin(skin: string, onWorn: () => void, onError: OnFailure, isStillWanted: () => boolean): void {
    this.sendRequest(NetApi.Map_ChangeDecoSkin, [skin], onWorn, onError, false, isStillWanted);
  }
}

function uploadOf(layout: DBuffer): UploadRecord {
  // The same bytes go in twice, as text and raw. The raw array is the layout's own, so a later
  // write to the layout would show in it.
  return { infoData: layout.toBase64(), senddata: layout.toArray() };
}
