import { Dictionary } from '@/base/Dictionary';
import type { CJ_cloth } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import type { StartUpData } from '@/core/CatchUp';
import { GameLogic } from '@/core/GameLogic';
import { ModuleManagerBase } from '@/core/ModuleManagerBase';
import { RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { ClothRequest } from './avatar/ClothRequest';
import { CLOTH_ITEM_TYPE, type ClothType, DEFAULT_CLOTHES_SETTING } from './avatar/ClothType';

/** Cloth ids by clothing type. An id of 0 marks a type that another cloth has emptied. */
export type ClothSet = Dictionary<number, number>;

/** Of two clothes of one type the first stays; an id without a row has no type and is left out. */
function clothSetOf(clothIds: readonly number[]): ClothSet {
  const set: ClothSet = new Dictionary();
  for (const id of clothIds) {
    const type = CJTable.Instance.Config_cloth_map.get(id)?.clothing_type;
    if (type !== undefined) set.add(type, id);
  }
  return set;
}

/** The player's own clothes: the defaults, what is worn, and what is being tried on. */
export class ClothManager extends ModuleManagerBase {
  private originalCloth: ClothSet = new Dictionary();
  private wearCloth: ClothSet = new Dictionary();
  private replaceCloth: ClothSet = new Dictionary();
  /** What the last save that is on its way will have the player wear. */
  private sentCloth: ClothSet | undefined;
  private readonly request = new ClothRequest();

  static get Instance(): ClothManager {
    return ClothManager.GetInstance();
  }

  get OriginalCloth(): ClothSet {
    return this.originalCloth;
  }

  /** As the server last confirmed it. */
  get PlayerCloth(): ClothSet {
    return this.wearCloth;
  }

  /** What is being tried on. */
  get ReplaceCloth(): number[] {
    return this.replaceCloth.values();
  }

  override async __start_async_cb_(): Promise<void> {
    await this.loadTables('cloth');
    const { Global, User } = GameLogic.Modules;
    this.originalCloth = clothSetOf(Global.getNeirong2ByIdKey(DEFAULT_CLOTHES_SETTING).split('#').map(Number));
    this.init(User.initData.clothingInfo);
  }

  private get savedCloth(): ClothSet {
    return this.sentCloth ?? this.wearCloth;
  }

  /** What is tried on stays. */
  override __CatchUp__({ clothingInfo }: StartUpData): void {
    const worn = wornIds(this.wearCloth);
    const isSame = clothingInfo.length === worn.length && clothingInfo.every((id) => worn.includes(id));
    if (!isSame) this.wear(clothSetOf(clothingInfo));
  }

  resetReplaceCloth(): void {
    this.replaceCloth = this.savedCloth.clone();
  }

  /** Tries a cloth on. An id of 0 takes off what is tried on, or marks the type as emptied when nothing is. */
  ChangeClothSign(type: ClothType, clothId: number): void {
    if (clothId <= 0 && this.replaceCloth.hasKey(type)) this.replaceCloth.remove(type);
    else this.replaceCloth.set(type, clothId);
  }

  ChangeClothAll(types: readonly ClothType[], clothIds: readonly number[]): void {
    for (const [index, type] of types.entries()) this.ChangeClothSign(type, clothIds[index] ?? 0);
  }

  ResetClothAll(types: readonly ClothType[], clothIds: readonly number[]): void {
    this.replaceCloth.clear();
    this.ChangeClothAll(types, clothIds);
  }

  /** Whether this cloth is being tried on. */
  IsChangeClothByWear(type: ClothType, clothId: number): boolean {
    return this.replaceCloth.get(type) === clothId;
  }

  GetOriginalCloth(type: ClothType): number {
    return this.originalCloth.get(type) ?? 0;
  }

  HasClothByOriginalCloth(clothId: number): boolean {
    return this.originalCloth.hasValue(clothId);
  }

  /** A worn cloth that was only taken off does not count as a change. */
  IsNeedSave(): boolean {
    return this.replaceCloth.keyValues().some(([type, id]) => this.savedCloth.get(type) !== id);
  }

  /** The owned clothes of a type that the dress-up screen lists, the plainest first. */
  GetClothList(type: ClothType): CJ_cloth[] {
    return GameLogic.Modules.Bag.GetItemDataList(CLOTH_ITEM_TYPE, type)
      .flatMap(({ itemId }) => CJTable.Instance.Config_cloth_map.get(itemId) ?? [])
      .filter((cloth) => cloth.clothing_is_show === 1)
      .sort((a, b) => a.quality - b.quality || a.sort - b.sort);
  }

  isClothShowRedpoint(clothId: number): boolean {
    if (clothId <= 0 || this.HasClothByOriginalCloth(clothId)) return false;
    return RedPointUtil.isNew(RedPointUtil.GetNewClothKey(clothId));
  }

  ClothSave(complete?: () => void): void {
    const sent = this.replaceCloth.clone();
    const forget = () => {
      if (this.sentCloth === sent) this.sentCloth = undefined;
    };
    const onSaved = () => {
      forget();
      this.wear(sent);
      complete?.();
    };
    this.sentCloth = sent;
    this.request.SaveCloth(wornIds(sent), onSaved, forget);
  }

  ClothInit(complete?: () => void): void {
    this.request.ClothInit(({ clothingInfo }) => {
      this.init(clothingInfo);
      complete?.();
    });
  }

  private init(clothIds: readonly number[]): void {
    this.wearCloth = clothSetOf(clothIds);
    this.resetReplaceCloth();
  }

  private wear(clothes: ClothSet): void {
    this.wearCloth = clothes;
    GameLogic.Modules.Player.me.ChangeCloth(wornIds(clothes));
  }
}

function wornIds(clothes: ClothSet): number[] {
  return clothes.values().filter((id) => id > 0);
}
