import type { CJ_house_item } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';

const SEPARATOR = ';';

/** One entry of the player's skin list: an item, and the design that it stands for. */
export class HouseDecoSkinData {
  /** Absent for an item that no house item names; such an entry dresses nothing. */
  readonly HouseItemCfg: CJ_house_item | undefined;

  /** The key is "item id#1". */
  constructor(readonly skinKey: string) {
    const itemId = Number.parseInt(skinKey, 10);
    this.HouseItemCfg = CJTable.Instance.Config_house_item_map.values().find(({ item }) => Number(item) === itemId);
  }

  get HouseType(): number | undefined {
    return this.HouseItemCfg?.type;
  }

  get House_SubType(): number | undefined {
    return this.HouseItemCfg?.sub_type;
  }

  dresses({ type, sub_type }: CJ_house_item): boolean {
    return this.HouseType === type && this.House_SubType === sub_type;
  }
}

export function skinKeyOf(design: CJ_house_item): string {
  return `${design.item}#1`;
}

export function parseSkins(text: string): HouseDecoSkinData[] {
  return text
    .split(SEPARATOR)
    .filter(Boolean)
    .map((key) => new HouseDecoSkinData(key));
}

/** The list's text with a design, last, in place of the entry of its kind. A kind without an entry gets none. */
export function skinTextWith(skins: readonly HouseDecoSkinData[], design: CJ_house_item): string {
  const replaced = skins.find((skin) => skin.dresses(design));
  const keys = skins.filter((skin) => skin !== replaced).map(({ skinKey }) => skinKey);
  return (replaced ? [...keys, skinKeyOf(design)] : keys).join(SEPARATOR);
}
