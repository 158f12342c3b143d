/*
 * Shows an item id as a vase image, an animated flower or a drawn arrangement. The kind is fixed
 * by `imgType` in the parts, and both `SetPropID` and `SetGrayscale` branch on it. `SetPropID`
 * stores the id first, because the private show methods read it from `propId`, and then fills the
 * optional name and grade. Vase and flower loads are started without waiting, so the caption does
 * not depend on them.
 */
import { localize } from '@/base/localization';
import { ResLoadUtil } from '@/base/ResLoadUtil';
import { CJTable } from '@/config/CJTable';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { Component, type Label, type Sprite } from '@/engine';
import { ItemWordURLType } from '@/game/items/Item_Grade_BG';
import type { Item_GradeWord_Img } from '@/game/items/Item_GradeWord_Img';
import { FlowerUtil } from '../FlowerUtil';
import type { FlowerAnim } from './FlowerAnim';
import { FlowerArt_Cloth } from './FlowerArt_Cloth';
import type { FlowerArt_ClothItem } from './FlowerArt_ClothItem';

export enum ImgType {
  /** A vase. */
  Image = 0,
  /** An animated flower. */
  Spine = 1,
  /** An arrangement. */
  ImageGroup_Cloth = 2,
}

/**
 * A union tagged by `imgType`: testing the tag tells the compiler which picture part exists.
 */
export type FlowerPictureKind =
  | { readonly imgType: ImgType.Image; readonly imgSprite: Sprite }
  | { readonly imgType: ImgType.Spine; readonly flowerAnim: FlowerAnim }
  | { readonly imgType: ImgType.ImageGroup_Cloth; readonly flowerArtItem: FlowerArt_ClothItem };

export interface FlowerPictureCaption {
  readonly txtName?: Label;
  readonly imgGrade?: Item_GradeWord_Img;
}

/** The large picture of a vase, a flower or an arrangement, with its name and grade where the prefab has them. */
export class Flower_PropImgSimple extends Component<FlowerPictureKind & FlowerPictureCaption> {
  propId = 0;
  private readonly flowerArt_Cloth = new FlowerArt_Cloth();

  SetPropID(id: number): void {
    const { parts } = this;
    this.propId = id;
    if (parts.imgType === ImgType.Image) this.showVase(parts.imgSprite);
    else if (parts.imgType === ImgType.Spine) this.showFlower(parts.flowerAnim);
    else this.showArrangement(parts.flowerArtItem);

    const item = ConfigUtil.getConfigByItemId(id);
    // An id without an item row leaves the previous name and grade in place.
    if (!item) return;
    if (parts.txtName) parts.txtName.text = localize(tlan(item.name));
    parts.imgGrade?.SetGradeID(item.item_grade_id, ItemWordURLType.FlowerGradeWord);
  }

  SetGrayscale(gray: boolean): void {
    const { parts } = this;
    if (parts.imgType === ImgType.Image) parts.imgSprite.grayscale = gray;
    else if (parts.imgType === ImgType.Spine) parts.flowerAnim.SetGrayscale(gray);
    else parts.flowerArtItem.Grayscale = gray;
  }

  /** Has no effect: the prefab decides the size. */
  SetScale(_scale: number): void {}

  private showVase(sprite: Sprite): void {
    const vase = CJTable.Instance.Config_flower_vase_map.get(this.propId);
    if (vase) void ResLoadUtil.LoadFlowerIcon(vase.view_url, sprite);
  }

  private showFlower(anim: FlowerAnim): void {
    // `Player_CIdle` is passed unbound, so `anim` goes along as the object to call it on.
    void anim.LoadFlowerSpine(this.propId, anim.Player_CIdle, anim);
  }

  private showArrangement(picture: FlowerArt_ClothItem): void {
    const art = CJTable.Instance.Config_flower_art_map.get(this.propId);
    // Without a row the picture keeps the arrangement it had.
    if (!art) return;
    // One `FlowerArt_Cloth` is refilled for every arrangement, and this has to happen before
    // `SetCloth` hands it to the picture.
    this.flowerArt_Cloth.RefreshAllClothByIds(FlowerUtil.recipeOf(art), art.neet_vaseid);
    picture.SetCloth(this.flowerArt_Cloth);
  }
}
