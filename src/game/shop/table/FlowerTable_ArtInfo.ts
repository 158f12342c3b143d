/*
 * Fills the card of an arrangement from its config row and from the price that the Flowers module
 * gives. InitVaseData takes the id of an arrangement, not of a vase, and leaves it to the view to
 * show or hide the card.
 */
import { formatTimespan, wlan } from '@/base/functions';
import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import { PropUtil } from '@/game/items/PropUtil';
import { showEach } from '@/widgets/showEach';
import type { TagItem } from '@/widgets/TagItem';

export interface ArtInfoParts {
  readonly txtName: Label;
  readonly txtPrice: Label;
  readonly txtTime: Label;
  readonly tagList: readonly TagItem[];
}

/** The name, price, selling time and tags of the arrangement that the picks make. */
export class FlowerTable_ArtInfo extends Component<ArtInfoParts> {
  InitVaseData(artId: number): void {
    const { txtName, txtPrice, txtTime, tagList } = this.parts;
    const art = CJTable.Instance.Config_flower_art_map.get(artId);
    // An id without a config row leaves the card as it was.
    if (!art) return;
    txtName.text = PropUtil.GetPropName(artId);
    txtPrice.text = Math.round(GameLogic.Modules.Flowers.GetFlowerArtPrice(artId));
    txtTime.text = wlan(localize('倒计时：{0}'), formatTimespan(art.sale_time));
    // Only the first entry of flower_tags is read. Without one the list is empty.
    showEach(tagList, art.flower_tags[0]?.ints() ?? [], (tag, tagId) => tag.SetTag(tagId));
  }
}
