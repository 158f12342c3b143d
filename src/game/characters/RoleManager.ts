/*
 * Turns cloth ids into `clothes_group` rows in two steps: the cloth's row names a resource group,
 * and that group's rows are the pieces. Both tables are requested at the start.
 */
import type { CJ_clothes_group } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';

/** Knows which layer pieces make up a cloth. The lists are in table order, which is not the drawing order. */
export class RoleManager extends ModuleManagerBase {
  static get Instance(): RoleManager {
    return RoleManager.GetInstance();
  }

  override __start_async_cb_(): Promise<void> {
    return this.loadTables('clothes_group', 'cloth');
  }

  GetClothGroup_UnitListByGroupID(groupId: number): readonly CJ_clothes_group[] {
    // An unknown group gives an empty list, and so does a formatter that isn't there yet.
    return ConfigUtil.formater?.formatClothesGroupMap().get(groupId) ?? [];
  }

  GetClothGroup_UnitListByClothID(clothId: number): readonly CJ_clothes_group[] {
    const cloth = CJTable.Instance.Config_cloth_map.get(clothId);
    return cloth ? this.GetClothGroup_UnitListByGroupID(cloth.resource_group_id) : [];
  }

  GetAllUnits(clothIds: readonly number[]): CJ_clothes_group[] {
    // Pieces follow the order of the ids. An id given twice brings its pieces twice.
    return clothIds.flatMap((id) => this.GetClothGroup_UnitListByClothID(id));
  }
}
