/*
 * Shows one arrangement from the list that the book passes in, and redraws the same parts whenever
 * another is drawn. Opening hands the list to the base page and asks for a refresh; draw then
 * fills picture, text and tags, has the recipe drawn, and offers sharing last. The arrangement's
 * id doubles as its item id, so one bag count decides both the grey picture and the share offer.
 */
import { localize } from '@/base/localization';
import type { CJ_flower_art } from '@/config/CJ_ConfigFile';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import type { Label } from '@/engine';
import type { Prop_TotalItem } from '@/game/items/Prop_TotalItem';
import { PropUtil } from '@/game/items/PropUtil';
import type { ViewType } from '@/ui/ViewType';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { showEach } from '@/widgets/showEach';
import type { TagItem } from '@/widgets/TagItem';
import { type BookPageParams, type BookPageParts, BookPageView } from '../book/BookPageView';
import type { Flower_PropImgSimple } from '../pictures/Flower_PropImgSimple';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.FlowerArtInfoView]: BookPageParams<CJ_flower_art>;
  }
}

export interface FlowerArtInfoParts extends BookPageParts {
  readonly flower: Flower_PropImgSimple;
  readonly txtDescription: Label;
  readonly btnFX: SimpleButton;
  readonly tagItemMap: readonly TagItem[];
  /** The vase, then the flowers. */
  readonly showItemMap: readonly Prop_TotalItem[];
}

/** The page of one arrangement. It goes by what is in the bag now, not by what was ever made. */
export class FlowerArtInfoView extends BookPageView<CJ_flower_art, FlowerArtInfoParts, ViewType.FlowerArtInfoView> {
  /**
   * Field initialisers run after the base constructor, so the parts must already be set there.
   */
  protected readonly shareBtn = this.parts.btnFX;

  override OnEnterStart(): void {
    this.openPages(this.GetParam());
    this.UpdateInfoView();
  }

  /**
   * An arrangement without tags passes an empty list to showEach.
   */
  protected draw(art: CJ_flower_art): void {
    const { flower, txtDescription, tagItemMap } = this.parts;
    const isHeld = PropUtil.getItemCount_ByItemId(art.id) > 0;
    flower.SetPropID(art.id);
    flower.SetGrayscale(!isHeld);
    txtDescription.text = localize(tlan(art.flower_art_desc));
    showEach(tagItemMap, art.flower_tags[0]?.ints() ?? [], (tag, id) => tag.SetTag(id));
    this.drawRecipe(art);
    this.offerShare(isHeld, art.shareid);
  }

  /**
   * A vase counts as owned by its number in the bag, a flower by being unlocked. Without a
   * relevance entry the recipe is the vase alone; with three flowers it has four entries, vase
   * first.
   */
  private drawRecipe({ id, neet_vaseid }: CJ_flower_art): void {
    const flowers = ConfigUtil.formater?.flowerArtRelevanceMap?.get(id)?.flowerCfg ?? [];
    const recipe = [
      { itemId: neet_vaseid, isOwned: PropUtil.getItemCount_ByItemId(neet_vaseid) > 0 },
      ...flowers.map((row) => ({ itemId: row.id, isOwned: GameLogic.Modules.Flowers.isFlowerUnlock(row.id) })),
    ];
    showEach(this.parts.showItemMap, recipe, (cell, { itemId, isOwned }) => {
      cell.SetPropID(itemId);
      cell.SetIconGray(!isOwned);
    });
  }
}
