import { StringIsEmpty } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { addOrGetComponent } from '@/base/NodeUtil';
import { showRemotePicture } from '@/base/ResLoadUtil';
import type { CJ_flower_art, CJ_flower_vase, CJ_flowers, CJ_items } from '@/config/CJ_ConfigFile';
import { CJTable } from '@/config/CJTable';
import { toInt } from '@/config/ConfigObjectParam';
import { Component, Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

/** The table in which an id is looked up. */
export enum ImgType {
  Item = 0,
  Flower = 1,
  FlowerArt = 2,
  FlowerVase = 3,
}

/** Any id below this one means "show nothing". */
export const LOWEST_ITEM_ID = 10_000_000;

/** The picture of an item, a flower, an arrangement or a vase, by its id. */
export class PropImgSimple extends Component<{ readonly PropID?: number; readonly imgType?: ImgType } | void> {
  readonly IconImg = addOrGetComponent(this.node, Sprite);
  PropID = this.parts?.PropID ?? 1;
  imgType = this.parts?.imgType ?? ImgType.Item;
  // The rows read last; owners take the grade of what is shown from them.
  itemConfig: CJ_items | undefined;
  flowerCfg: CJ_flowers | undefined;
  flowerArtCfg: CJ_flower_art | undefined;
  flowerVaseCfg: CJ_flower_vase | undefined;

  /** The grade of what is shown: 0 when there is nothing, and none for an arrangement, which has no grade. */
  get gradeId(): number | undefined {
    if (this.imgType === ImgType.FlowerArt) return undefined;
    if (this.PropID < LOWEST_ITEM_ID) return 0;
    if (this.imgType === ImgType.Flower) return this.flowerCfg?.flower_grade_id ?? 0;
    if (this.imgType === ImgType.FlowerVase) return this.flowerVaseCfg?.vase_grade_id ?? 0;
    return this.itemConfig?.item_grade_id ?? 0;
  }

  override onEnable(): void {
    this.refreshIcon();
  }

  SetPropID(id: number): void {
    this.PropID = id;
    this.refreshIcon();
  }

  SetGray(gray: boolean): void {
    this.IconImg.grayscale = gray;
  }

  refreshIcon(): void {
    if (this.PropID < LOWEST_ITEM_ID) this.reset();
    else if (this.imgType === ImgType.Item) this.showItemIcon();
    else this.showFlowerPicture();
  }

  reset(): void {
    this.IconImg.frame = undefined;
    this.itemConfig = undefined;
  }

  private showItemIcon(): void {
    this.itemConfig = CJTable.Instance.Config_items_map.get(this.PropID);
    if (!this.itemConfig) this.reset();
    const file = this.itemConfig?.icon_url ?? '';
    if (StringIsEmpty(file)) Logger.Error(`PropID:${this.PropID}   icon_url:${file}`);
    else void this.load(itemIconUrl(file));
  }

  private showFlowerPicture(): void {
    const row = this.readFlowerRow();
    if (!row) this.reset();
    const file = row?.view_url ?? '';
    if (StringIsEmpty(file)) Logger.Error(`propId:${this.PropID}   url:${file}`);
    else void this.load(NetConfig.cultivate_full(file));
  }

  private readFlowerRow(): CJ_flowers | CJ_flower_art | CJ_flower_vase | undefined {
    const tables = CJTable.Instance;
    switch (this.imgType) {
      case ImgType.Flower:
        this.flowerCfg = tables.Config_flowers_map.get(this.PropID);
        return this.flowerCfg;
      case ImgType.FlowerArt:
        this.flowerArtCfg = tables.Config_flower_art_map.get(this.PropID);
        return this.flowerArtCfg;
      default:
        this.flowerVaseCfg = tables.Config_flower_vase_map.get(this.PropID);
        return this.flowerVaseCfg;
    }
  }

  /** A picture that arrives shows its node, unless the owner has hidden the node while it was on its way. */
  private async load(url: string): Promise<void> {
    const wasHidden = !this.node.active;
    const loading = showRemotePicture(this.IconImg, url);
    // A cached picture is there at once.
    if (this.IconImg.frame) this.node.active = true;
    else if ((await loading) && wasHidden && this.isValid) this.node.active = true;
  }
}

/** An icon is named by a number. A profile decoration names its own picture instead. */
function itemIconUrl(cell: string | number): string {
  const icon = toInt(cell);
  return Number.isNaN(icon) ? NetConfig.user_info_res_full(cell) : NetConfig.h5icon(icon);
}
