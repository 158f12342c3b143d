import { GameLogic } from '@/core/GameLogic';
import { Component } from '@/engine';

/** The main-screen controls at which a soft hint can start. Tables write them as decimal texts. */
export enum WeakGuideUIKey {
  MainUI_Menu = 1,
}

/** Marks a main-screen control as an entrance of soft hints. */
export class WeakGuide_Catch extends Component<{ readonly Weak_UI: WeakGuideUIKey }> {
  override onLoad(): void {
    GameLogic.Modules.WeakGuide.addStartNodeUUID(String(this.parts.Weak_UI), this.node);
  }
}
