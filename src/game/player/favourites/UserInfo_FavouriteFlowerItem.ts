/*
 * Shows one favourite flower on its ground, or an empty mark, and opens the flower choice when
 * tapped. The row that owns the slot resets it before it sets a new flower, so that the old figure
 * is gone when the next one loads.
 */
import { Component, type Node, type Sprite } from '@/engine';
import type { FlowerAnim } from '@/game/flowers/pictures/FlowerAnim';
import { MapInfo } from '@/game/map/data/MapInfo';
import { UIManager } from '@/ui/UIManager';
import { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';

interface FavouriteSlotParts {
  readonly empty: Node;
  /** The ground under the flower. */
  readonly itemSprite: Sprite;
  readonly figure: FlowerAnim;
  readonly sBtn: SimpleButton;
}

const FIELD_TILE = 'map1/5_tian/42001';

/** One of the card's slots for a favourite flower. */
export class UserInfo_FavouriteFlowerItem extends Component<FavouriteSlotParts> {
  /**
   * 0 while the slot is empty.
   */
  flowerId = 0;

  override onLoad(): void {
    this.parts.sBtn.RegisterClickFunction(this.OpenChooseShowFlowerView, this);
  }

  SetFlower(flowerId: number): void {
    this.flowerId = flowerId;
    const { empty, itemSprite } = this.parts;
    empty.active = false;
    // Not awaited: the ground and the figure load side by side and may appear in either order.
    void itemSprite.load(MapInfo.getPutRes(FIELD_TILE));
    this.LoadFlowerAnim();
  }

  SetEnable(enabled: boolean): void {
    this.parts.sBtn.SetEnable(enabled);
  }

  /** Also drops whatever is still loading for the last flower. */
  resetItem(): void {
    const { figure, itemSprite, empty } = this.parts;
    // The id, figure, ground and empty mark are reset together, since SetFlower changes all four.
    this.flowerId = 0;
    figure.ClearAnim();
    figure.node.destroyAllChildren();
    itemSprite.frame = undefined;
    empty.active = true;
  }

  private LoadFlowerAnim(): void {
    const { figure } = this.parts;
    // Takes the id from the field, so SetFlower has to store it before this runs.
    void figure.LoadFlowerSpine(this.flowerId, figure.Player_CIdle, figure, true);
  }

  private OpenChooseShowFlowerView(): void {
    UIManager.Instance.Open(ViewType.UserFavouriteFlowerChangeView);
  }
}
