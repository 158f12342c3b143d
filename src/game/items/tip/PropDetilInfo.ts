/*
 * Fills the head of an item from one assignment to `propCount_model`. Each assignment rewrites the
 * icon, the config texts, the owned count and the expiry, so assigning the same value again works
 * as a refresh. No item is stored here: `itemId` is read back from the icon.
 */
import { formatTimestamp } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { ConfigUtil } from '@/config/ConfigUtil';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label } from '@/engine';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import { expires, type PropCount_Model } from '../PropCount_Model';
import { ownedCount } from '../PropResItem';

export interface PropDetilInfoParts {
  readonly propItem: Prop_TotalItem;
  readonly nameLab: Label;
  readonly typeLab: Label;
  readonly hasLab: Label;
  readonly descLab: Label;
  readonly oddTimeTitleLab: Label;
  readonly oddTimeLab: Label;
}

/** The head of an item's tip and of its use dialogs: icon, name, kind, owned count, description and expiry. */
export class PropDetilInfo extends Component<PropDetilInfoParts> {
  get itemId(): number {
    return this.parts.propItem.PropID;
  }

  /**
   * A missing config row is logged and does not stop the rest: the texts fall back to an empty
   * key, while the count and the expiry are still written.
   */
  set propCount_model(pc: PropCount_Model) {
    const { propItem, nameLab, typeLab, hasLab, descLab, oddTimeTitleLab, oddTimeLab } = this.parts;
    propItem.SetPropCount_model(pc);
    const row = ConfigUtil.getConfigByItemId(pc.itemId);
    if (!row) Logger.info(pc.itemId, '无配置');
    nameLab.text = tlan(row?.name ?? '');
    typeLab.text = tlan((row && ConfigUtil.getItemTypeConfigById(pc.itemId)?.descriptionKey) ?? '');
    const { Deco } = GameLogic.Modules;
    // The guild's hall is furnished with the guild's own pieces.
    hasLab.text = Deco.isOpenView ? Deco.HasItemCount(pc.itemId) : ownedCount(pc.itemId);
    descLab.text = tlan(row?.description ?? '');
    oddTimeTitleLab.node.active = expires(pc);
    // `expires` alone decides whether the time is seen. The 0 below merely gives the formatter a
    // number when `expireTime` is absent.
    oddTimeLab.node.active = expires(pc);
    oddTimeLab.text = formatTimestamp(pc.expireTime ?? 0);
  }
}
