import { Dictionary } from '@/base/Dictionary';
import type { CJ_cloth } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ClothType } from './ClothType';

/** One character's clothes, sorted into what the avatar draws them as. */
export class Role_Cloth {
  /** Body clothes by clothing type. */
  readonly wear_cloth_map = new Dictionary<number, CJ_cloth>();
  readonly wear_trinket_map = new Dictionary<number, CJ_cloth>();
  kettleCfg: CJ_cloth | undefined;
  PlantBag: CJ_cloth | undefined;

  /** Unknown ids are skipped. The kettle and the bag are only ever replaced, never taken away. */
  RefreshAllCloths(clothIds: readonly number[]): this {
    this.wear_cloth_map.clear();
    this.wear_trinket_map.clear();
    for (const id of clothIds) {
      const cloth = CJTable.Instance.Config_cloth_map.get(id);
      if (cloth) this.putOn(cloth);
    }
    return this;
  }

  private putOn(cloth: CJ_cloth): void {
    if (cloth.clothing_type === ClothType.Type10_kettle) this.kettleCfg = cloth;
    else if (cloth.clothing_type === ClothType.Type11_Plant_Bag) this.PlantBag = cloth;
    else (cloth.put_type > 0 ? this.wear_trinket_map : this.wear_cloth_map).set(cloth.clothing_type, cloth);
  }
}
