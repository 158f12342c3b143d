import { Component } from '@/engine';
import type { FlowerAnim } from '@/game/flowers/pictures/FlowerAnim';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import type { Closth_SpineUnit } from '../avatar/Closth_SpineUnit';
import type { Cloth_SpineKong } from '../avatar/Cloth_SpineKong';
import type { Cloth_Spinekong_KettleAndBag } from '../avatar/Cloth_Spinekong_KettleAndBag';
import type { RoleAnim } from '../avatar/RoleAnim';
import type { RoleUserInfoBubble } from './RoleUserInfoBubble';

export interface RoleTemplates {
  /** What a holder carries: a trinket, a kettle or a bag. */
  readonly oriTrinket: () => SimpleSpine;
  /** One body layer. */
  readonly oriSpineUnit: () => Closth_SpineUnit;
  /** Holds a trinket of a big avatar. */
  readonly bigOriKongUnit: () => Cloth_SpineKong;
  /** Holds a kettle, a bag, or a trinket of a small avatar. */
  readonly ori_kettleBag_Unit: () => Cloth_Spinekong_KettleAndBag;
  /** A figure for a screen. */
  readonly ori_roleAnim: () => RoleAnim;
  /** A flower for a screen. */
  readonly ori_flowerAnim: () => FlowerAnim;
  readonly userInfo: () => RoleUserInfoBubble;
}

/** The templates that avatars are made of. Each call of one builds an independent copy. */
export class RoleOriHolder extends Component<RoleTemplates> {
  readonly oriTrinket = this.parts.oriTrinket;
  readonly oriSpineUnit = this.parts.oriSpineUnit;
  readonly bigOriKongUnit = this.parts.bigOriKongUnit;
  readonly ori_kettleBag_Unit = this.parts.ori_kettleBag_Unit;
  readonly ori_roleAnim = this.parts.ori_roleAnim;
  readonly ori_flowerAnim = this.parts.ori_flowerAnim;
  readonly userInfo = this.parts.userInfo;
}
