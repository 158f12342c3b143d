import { toError } from '@/base/Completion';
import { Dictionary } from '@/base/Dictionary';
import { Logger } from '@/base/Logger';
import { CJTable } from '@/config/CJTable';
import { DBuffer } from '@/game/mapunits/deco/DBuffer';
import { DBufferUtil, type DecoRecord } from '@/game/mapunits/deco/DBufferUtil';
import { DecoData } from '@/game/mapunits/deco/DecoData';
import { DecoType } from '@/game/mapunits/deco/DecoType';

interface Layout {
  readonly bytes: DBuffer;
  readonly records: readonly DecoRecord[];
}

/** A layout from its Base64 text. One that cannot be read is logged; an empty one is just nothing. */
export function readLayout(text: string): Layout | undefined {
  try {
    const bytes = DBuffer.fromBase64(text);
    return bytes.length > 0 ? { bytes, records: DBufferUtil.unpackDBuffer2Deco(bytes) } : undefined;
  } catch (reason) {
    Logger.Error(toError(reason).message, '布局无效:');
    return undefined;
  }
}

export function printLayout({ records }: Layout): void {
  // Filled only for its complaint about a repeated key.
  const units = new Dictionary<string, DecoData>();
  for (const unit of records.map((record) => new DecoData(record))) units.add(unit.KeyID, unit);
  Logger.info(records.map(({ no, id, point }) => `${no}#${id}#${point.x}#${point.y}#0`).join(','));
}

/** Whether a home could be built from it. The first record that stands in the way is logged. */
export function isSoundLayout({ records }: Layout): boolean {
  const faulty = records.find(
    ({ id, no, type }, index) =>
      !CJTable.Instance.Config_house_item_map.get(id) ||
      !(type in DecoType) ||
      records.findIndex((other) => other.id === id && other.no === no) < index,
  );
  if (faulty) Logger.Error(`${faulty.id}#${faulty.no}`, '布局无效:');
  return !faulty;
}
