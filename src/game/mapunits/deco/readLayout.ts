import { Logger } from '@/base/Logger';
import { CJTable } from '@/config/CJTable';
import { DBuffer } from './DBuffer';
import { DBufferUtil, type DecoRecord, RECORD_BYTES } from './DBufferUtil';
import { DecoType } from './DecoType';

/** The records of a layout that can be shown. Damage costs the records that it hit, never the entry into the home. */
export function readLayout(text: string): DecoRecord[] {
  const bytes = decode(text);
  const whole = bytes.subarray(0, bytes.length - (bytes.length % RECORD_BYTES));
  const records = DBufferUtil.unpackDBuffer2Deco(DBuffer.from(whole)).filter(isKnown);
  const skipped = Math.ceil(bytes.length / RECORD_BYTES) - records.length;
  if (skipped > 0) Logger.Error(`Skipped ${skipped} unreadable records of the layout`);
  return records;
}

function decode(text: string): Uint8Array {
  try {
    return DBuffer.fromBase64(text).toArray();
  } catch (error) {
    Logger.Error(`Skipped an unreadable layout: ${error}`);
    return new Uint8Array();
  }
}

function isKnown({ id, type }: DecoRecord): boolean {
  return type in DecoType && CJTable.Instance.Config_house_item_map.hasKey(id);
}
