import { Logger } from '@/base/Logger';
import { DBuffer } from '@/game/mapunits/deco/DBuffer';
import { DBufferUtil } from '@/game/mapunits/deco/DBufferUtil';
import { NetRequestBase, type OnReply } from '@/net/NetRequestBase';

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** Not the game's own upload, which is "shop.saveDecorate"; the stand-in does not know it. */
    'building.saveDecorate': { args: []; reply: Record<never, never> };
  }
}

export class TestRequest extends NetRequestBase {
  Send(layout: DBuffer, complete: OnReply<'building.saveDecorate'>): void {
    this.sendPost('building.saveDecorate', [], { infoData: layout.toBase64(), senddata: layout.toArray() }, complete);
  }
}

/** A check of the layout codec and of the upload, to be called by hand. */
export class MapEditor_test {
  static test(): void {
    const layout = DBuffer.concat([DBufferUtil.UnitPack(99, 41001, 12, 15, 2)]);
    new TestRequest().Send(layout, () => {});
    for (const form of [[...layout.toArray()], layout.toHexString(), layout.toDecimalString()]) Logger.info(form);
  }
}
