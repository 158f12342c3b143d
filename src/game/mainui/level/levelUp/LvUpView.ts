/*
 * Fills the level-up pop-up from the parameters it was opened with. The levels go straight into
 * the labels, then each bonus change becomes a line and each listed feature an icon, made by the
 * builders that the prefab supplies.
 */
import { GameLogic } from '@/core/GameLogic';
import type { Label, Node } from '@/engine';
import type { BonusChange } from '@/game/player/BonusManager';
import type { ChangeInfo } from '@/game/player/UserInfo';
import { UIViewBase } from '@/ui/UIViewBase';
import { ViewType } from '@/ui/ViewType';
import type { LvUp_DetailItem } from './LvUp_DetailItem';
import type { LvUp_UnlockIcon } from './LvUp_UnlockIcon';

/**
 * Merges this view's parameters into the shared map, keyed by view type.
 */
declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.LvUpView]: { lv: Pick<ChangeInfo, 'bLv' | 'nLv'>; bonusDeltas: readonly BonusChange[] };
  }
}

export interface LvUpViewParts {
  readonly lvNum: Label;
  /** The levels before and after. */
  readonly lvNum1: Label;
  readonly lvNum2: Label;
  readonly oriPitem: () => LvUp_DetailItem;
  readonly pContent: Node;
  readonly oriIcon: () => LvUp_UnlockIcon;
  readonly IconRoot: Node;
  readonly IconContent: Node;
}

/** Celebrates a new level, with the entitlements that grew and the features that opened. */
export class LvUpView extends UIViewBase<LvUpViewParts, ViewType.LvUpView> {
  protected override readonly useViewAnim = true;

  override OnEnterStart(): void {
    const { lv, bonusDeltas } = this.GetParam();
    this.parts.lvNum.text = lv.nLv;
    this.parts.lvNum1.text = lv.bLv;
    this.parts.lvNum2.text = lv.nLv;
    this.initBonusItems(bonusDeltas);
    this.initUnlockFuncs(lv.nLv);
  }

  /**
   * Appends without clearing, so the lines follow whatever the container already holds, in the
   * order of the changes.
   */
  private initBonusItems(changes: readonly BonusChange[]): void {
    for (const change of changes) {
      const line = this.parts.oriPitem();
      line.SetBonus(change);
      this.parts.pContent.addChild(line.node);
    }
  }

  private initUnlockFuncs(level: number): void {
    const { Unlock } = GameLogic.Modules;
    // An id without a config row yields undefined here, which is not 1, so it is dropped like a
    // hidden feature.
    const listed = Unlock.getUnlockFunctionsByLv(level).filter((id) => Unlock.getUnlockConfig(id)?.is_show === 1);
    // The heading lies inside this root too, so a level that opens nothing shows neither heading
    // nor grid.
    this.parts.IconRoot.active = listed.length > 0;
    for (const id of listed) {
      const icon = this.parts.oriIcon();
      icon.setFunctionID(id);
      this.parts.IconContent.addChild(icon.node);
    }
  }
}
