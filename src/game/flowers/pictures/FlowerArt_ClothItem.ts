import { Component, type Node } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { Cloth_Item_Flower } from './Cloth_Item_Flower';
import { type FlowerArt_Cloth, VASE_LAYER } from './FlowerArt_Cloth';
import type { FlowerCloth_Sprite } from './FlowerCloth_Sprite';

export interface FlowerArt_ClothItemParts {
  /** Builds one layer. */
  readonly elment: () => FlowerCloth_Sprite;
  /** Holds nothing but the layers. */
  readonly content: Node;
  readonly btnClick?: SimpleButton;
  /** Whether layers that have changed fade in. */
  readonly isStartAni?: boolean;
}

/** Draws an arrangement. The picture changes at once when all its layers are there, and only for the latest set. */
export class FlowerArt_ClothItem extends Component<FlowerArt_ClothItemParts> {
  isStartAni = this.parts.isStartAni ?? false;
  private flowerArtCloth: FlowerArt_Cloth | undefined;
  private clothDataMap: readonly Cloth_Item_Flower[] = [];
  /** The flower last drawn at each layer number: what is not in here fades in. */
  private readonly sortDataMap = new Map<number, number>();
  private grayscale = false;

  override onLoad(): void {
    this.parts.btnClick?.RegisterClickFunction(this.showTip, this);
  }

  /** Takes effect when layers are next stacked, so set it right after `SetCloth`. */
  set Grayscale(gray: boolean) {
    this.grayscale = gray;
  }

  SetCloth(cloth: FlowerArt_Cloth): void {
    const rows = cloth.clothMap.values();
    const vase = rows.find((row) => row.flower_id === VASE_LAYER);
    this.flowerArtCloth = cloth;
    this.clothDataMap = rows
      .filter((row) => row === vase || row.flower_id !== VASE_LAYER)
      .map((row) => new Cloth_Item_Flower(row))
      .sort((a, b) => a.sort - b.sort);
    void this.draw(this.clothDataMap);
  }

  /** Forgets what was drawn, so that every layer of the next picture fades in. */
  RestCloth(): void {
    this.sortDataMap.clear();
  }

  private async draw(layers: readonly Cloth_Item_Flower[]): Promise<void> {
    await Promise.all(layers.map((layer) => layer.StartLoad()));
    if (this.isValid && layers === this.clothDataMap) this.stack(layers);
    for (const layer of layers) layer.release();
  }

  private stack(layers: readonly Cloth_Item_Flower[]): void {
    const { content, elment } = this.parts;
    content.destroyAllChildren();
    for (const layer of layers) {
      const drawn = elment();
      drawn.SetAni = this.isStartAni && layer.sort !== 0 && this.sortDataMap.get(layer.sort) !== layer.flowerId;
      this.sortDataMap.set(layer.sort, layer.flowerId);
      drawn.InitCloth(layer);
      drawn.SetGrayscale(this.grayscale);
      content.addChild(drawn.node);
    }
  }

  private showTip(): void {
    const itemId = this.flowerArtCloth?.flowerArtID ?? 0;
    if (itemId > 0) PropUtil.ShowPropTip({ itemId, count: 0 });
  }
}
