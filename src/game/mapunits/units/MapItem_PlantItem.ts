/*
 * Draws the plant of one field and keeps it in step with its data. A refresh first derives the
 * animation from the last stage and the new one, then sets the icon, and then clears, plays or
 * loads the flower. `animation` is what should play and `playing` is what was last started, so a
 * load that ends late still picks up the newest choice.
 */
import { showRemotePicture } from '@/base/ResLoadUtil';
import { GameLogic } from '@/core/GameLogic';
import type { Label, Sprite } from '@/engine';
import { Plant_Operation_Type, PlantData } from '@/game/farm/PlantData';
import type { FlowerSpineAnimName } from '@/game/flowers/FlowerUtil';
import type { FlowerAnim } from '@/game/flowers/pictures/FlowerAnim';
import { NetConfig } from '@/net/NetConfig';
import { SortedComponent } from '../sorting/SortedComponent';
import { growthAnimation } from './growthAnimation';
import { placeOf } from './MapItem';

export interface PlantItemParts {
  readonly flower: FlowerAnim;
  readonly stateIcon: Sprite;
  readonly flowerLabal: Label;
}

const NEEDS_WATER_ICON = 'ui_sd_icon';
const CAN_STEAL_ICON = 'jybf_btn_zh';

/** What grows on one owned field: the flower at its stage, and an icon when it can be watered or stolen. */
export class MapItem_PlantItem extends SortedComponent<PlantItemParts> {
  private _plant = new PlantData();
  private _lastProgressType = Plant_Operation_Type.None;
  private animation: FlowerSpineAnimName | undefined;
  private playing: FlowerSpineAnimName | undefined;

  get ID(): number {
    // `RefreshGridPosition` finds the field by this number, so a plant must have been stored
    // before the node can be placed.
    return Number(this._plant.plantId);
  }

  get TmpPlantInfo(): string {
    const { flowerId, hasPlant, CanWater, CanHarvest } = this._plant;
    if (!hasPlant) return '待播种';
    if (CanWater) return `花:${flowerId} 可浇水`;
    return `花:${flowerId} ${CanHarvest ? '可收获' : '待收获'}`;
  }

  setPlantData(plant: PlantData): void {
    this.refreshPlantData(plant);
  }

  refreshPlantData(plant: PlantData): void {
    this.UpdatePlantData(plant);
    this.UpdatePlantStateByIcon(plant);
    const { flower } = this.parts;
    // Loaded flower data is played at once; otherwise the load calls back when it is done.
    if (!this.animation) this.clearFlower();
    else if (flower.spine.spine.data) this._doPlayFlowerAnim();
    else void flower.LoadFlowerSpine(this._plant.flowerId, this._doPlayFlowerAnim, this);
  }

  RefreshGridPosition(): void {
    const field = GameLogic.Modules.Map.fields_Map.get(this.ID);
    if (!this.isValid || !field) return;
    this.node.position = placeOf(field);
    this.sortAt(this.node.y);
  }

  private UpdatePlantData(plant: PlantData): void {
    const progress = plant.ProgressType;
    // News that was missed may have cleared and planted the field anew.
    if (plant.hasPlant && this._plant.hasPlant && plant.flowerId !== this._plant.flowerId) {
      // With the stage back at None, a new flower at the old one's stage does not count as
      // unchanged, and no transition starts from the old flower: at WaitHarvest it plays `bidle`,
      // not the `ab` that follows CanHarvest.
      this._lastProgressType = Plant_Operation_Type.None;
      this.clearFlower();
    }
    if (progress === this._lastProgressType) return;
    this._plant = plant;
    this.node.name = `plant${plant.plantId}_flower:${plant.flowerId}`;
    this.parts.flowerLabal.text = this.TmpPlantInfo;
    // Must run before the last stage is overwritten: going from WaitPlant to CanWater gives `a0`,
    // while CanWater from elsewhere gives `aidle`.
    this.animation = growthAnimation(this._lastProgressType, progress);
    this._lastProgressType = progress;
  }

  private UpdatePlantStateByIcon(plant: PlantData): void {
    const icon = iconOf(plant);
    this.parts.stateIcon.node.active = icon !== undefined;
    void showRemotePicture(this.parts.stateIcon, icon && NetConfig.mapRes_ChangjingUI_full(icon));
  }

  private clearFlower(): void {
    // Forgotten, so that the next flower can start the same animation.
    this.playing = undefined;
    this.parts.flower.ClearAnim();
  }

  /** A refresh that changes nothing must not restart the loop. */
  private _doPlayFlowerAnim(): void {
    if (!this.animation || this.animation === this.playing) return;
    this.playing = this.animation;
    this.parts.flower.play(this.animation);
  }
}

function iconOf(plant: PlantData): string | undefined {
  const { Home } = GameLogic.Modules;
  // At home the icon only asks for water; elsewhere it only offers a theft.
  if (Home.is_InMyHome) return plant.CanWater ? NEEDS_WATER_ICON : undefined;
  return plant.CanHarvest && Home.HasFriendPlantStealFlower(Number(plant.plantId)) ? CAN_STEAL_ICON : undefined;
}
