import { Logger } from '@/base/Logger';
import { DBuffer } from '@/game/mapunits/deco/DBuffer';
import { DBufferUtil } from '@/game/mapunits/deco/DBufferUtil';

/** A check of the layout codec, to be called by hand. */
export class ByteTest {
  DoTest(): void {}

  _testBytes(): void {
    Logger.info(DBuffer.concat([this.packData(99, 41001, 12, 15, 2)]).toBase64());
  }

  /** Throws for the first value that is no whole number within its field's range. */
  packData(no: number, ri: number, x: number, y: number, type: number): DBuffer {
    return DBufferUtil.UnitPack(no, ri, x, y, type);
  }
}
