import type { CJ_cloth } from '@/config/CJ_ConfigFile';
import { GameLogic } from '@/core/GameLogic';
import { Component, guarded, type Node } from '@/engine';
import type { RoleOriHolder } from '../roles/RoleOriHolder';
import type { Closth_SpineUnit } from './Closth_SpineUnit';
import { Cloth_KettleBag_SpineData, Clothes_group_SpineData, UrlType } from './Clothes_group_SpineData';
import { Role_Cloth } from './Role_Cloth';
import { RoleAnimInfoMap, type RoleSpineAnimName } from './RoleSpineAnimName';

export interface RoleAnimParts {
  /** Holds the layers, and is mirrored to turn the figure. */
  readonly animRoot: Node;
}

/** Draws a character as a stack of skeletons, one for each layer of its clothes, all playing in step. */
export class RoleAnim extends Component<RoleAnimParts> {
  protected _animInfo = RoleAnimInfoMap.idle;
  private type = UrlType.Small;
  /** The layers of the latest dressing, back to front. */
  private layers: Clothes_group_SpineData[] = [];
  private _kettleData: Cloth_KettleBag_SpineData | undefined;
  private _plantBagData: Cloth_KettleBag_SpineData | undefined;
  private units: Closth_SpineUnit[] = [];
  /** The loads of the kettle and the bag, which outlast a dressing. */
  private readonly loads = new WeakMap<Clothes_group_SpineData, Promise<void>>();

  get OriHolder(): RoleOriHolder {
    return GameLogic.Modules.Entity.roleOriHolder;
  }

  /** Counts from the next dressing. */
  SetUrlType(type = UrlType.Small): void {
    this.type = type;
  }

  SetDirIsRight(isRight = false): void {
    this.parts.animRoot.setScale(isRight ? 1 : -1, 1);
  }

  /** `SetCloth` for a figure on a screen, which has only a list of cloth ids. */
  Dress(clothIds: readonly number[]): Promise<void> {
    return this.SetCloth(new Role_Cloth().RefreshAllCloths(clothIds));
  }

  /**
   * The old layers stay until all the new ones have loaded or failed, and are then replaced at once. Of overlapping
   * dressings the last one wins.
   */
  async SetCloth(cloth: Role_Cloth): Promise<void> {
    this._kettleData = this.toolLayer(cloth.kettleCfg, this._kettleData);
    this._plantBagData = this.toolLayer(cloth.PlantBag, this._plantBagData);
    const trinkets = cloth.wear_trinket_map.values().filter((row) => !cloth.wear_cloth_map.hasKey(row.clothing_type));
    const worn = [...cloth.wear_cloth_map.values(), ...trinkets].flatMap((row) => this.layersOf(row));
    const tools = [this._kettleData, this._plantBagData].filter((tool) => tool !== undefined);
    const layers = [...worn, ...tools].sort((a, b) => a.cfg.sort - b.cfg.sort);
    this.layers = layers;
    await Promise.allSettled(layers.map((layer) => this.load(layer)));
    if (this.isValid && this.layers === layers) guarded(() => this.rebuild());
  }

  /** Leaves the current entry alone: the next dressing goes back to it. */
  Play(name: string, loop = false): void {
    for (const unit of this.units) unit.Play(name, loop);
  }

  AddAnimation(name: string, loop = true): void {
    for (const unit of this.units) unit.AddAnimation(name, loop);
  }

  clearCloth(): void {
    this.discard(this.units);
    this.units = [];
  }

  protected playEntry(name: RoleSpineAnimName): void {
    this._animInfo = RoleAnimInfoMap[name];
    this._doPlayAnim();
  }

  /** Whether no loaded layer lacks the animation. */
  protected canPlay(name: RoleSpineAnimName): boolean {
    return this.layers.every(({ skeletonData }) => skeletonData?.hasAnimation(name) ?? true);
  }

  protected _doPlayAnim(): void {
    const { animName, isLoop, afterPlayInfo } = this._animInfo;
    this.Play(animName, isLoop);
    if (afterPlayInfo) this.AddAnimation(afterPlayInfo.animName, afterPlayInfo.isLoop);
  }

  private layersOf({ resource_group_id, put_type }: CJ_cloth): Clothes_group_SpineData[] {
    const pieces = GameLogic.Modules.Role.GetClothGroup_UnitListByGroupID(resource_group_id);
    return pieces.map((piece) => new Clothes_group_SpineData(piece, put_type, this.type));
  }

  /** The figure keeps the kettle or bag that it has, unless it is given another. */
  private toolLayer(tool: CJ_cloth | undefined, held: Cloth_KettleBag_SpineData | undefined) {
    if (!tool || tool.id === held?.cj_clothConfig.id) return held;
    const [piece] = GameLogic.Modules.Role.GetClothGroup_UnitListByGroupID(tool.resource_group_id);
    return piece && new Cloth_KettleBag_SpineData(tool, piece, this.type);
  }

  private load(layer: Clothes_group_SpineData): Promise<void> {
    const load = this.loads.get(layer) ?? layer.start_load();
    this.loads.set(layer, load);
    return load;
  }

  private rebuild(): void {
    // The new layers take hold of their pictures first, or those that both dressings share would be freed.
    const old = this.units;
    this.units = this.layers.map((layer) => this.buildUnit(layer));
    this.discard(old);
    for (const { node } of this.units) this.parts.animRoot.addChild(node);
    this._doPlayAnim();
  }

  private buildUnit(layer: Clothes_group_SpineData): Closth_SpineUnit {
    const templates = this.OriHolder;
    if (layer instanceof Cloth_KettleBag_SpineData) {
      const holder = templates.ori_kettleBag_Unit();
      holder.SetSpine_torb(templates.oriTrinket());
      holder.Refresh_KettleOrBag(layer);
      return holder;
    }
    if (layer.puttype > 0) {
      const holder = this.type === UrlType.Big ? templates.bigOriKongUnit() : templates.ori_kettleBag_Unit();
      holder.SetTrinketData(layer, templates.oriTrinket());
      return holder;
    }
    const unit = templates.oriSpineUnit();
    unit.SetClothData(layer);
    return unit;
  }

  private discard(units: readonly Closth_SpineUnit[]): void {
    for (const unit of units) {
      unit.Clear();
      unit.node.destroy();
    }
  }
}
