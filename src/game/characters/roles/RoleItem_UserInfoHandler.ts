/*
 * Hangs a bubble over a player's avatar and shows or hides it by a locally saved setting.
 * `SetUserInfo` builds the bubble, so it is meant to be called once per component; a later change
 * of the setting arrives as an event and only switches visibility.
 */
import { EventID } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { ZqLocalSave } from '@/core/ZqLocalSave';
import { ZqLocalSaveKey } from '@/core/ZqLocalSaveKey';
import { Component } from '@/engine';
import type { Player } from './Player';
import type { RoleUserInfoBubble } from './RoleUserInfoBubble';

/**
 * Clears the figure, whose area reaches 240 up from the feet.
 */
const BUBBLE_HEIGHT = 290;

/** Keeps a player's name over their avatar. */
export class RoleItem_UserInfoHandler extends Component {
  private player: Player | undefined;
  private bubble: RoleUserInfoBubble | undefined;

  override onLoad(): void {
    listen(this, EventID.MAP_BLOCK_USERINFO, this.RefreshState);
  }

  SetUserInfo(player: Player): void {
    this.player = player;
    this.bubble = GameLogic.Modules.Entity.roleOriHolder.userInfo();
    this.node.addChild(this.bubble.node);
    this.bubble.SetUserInfo(player);
    this.RefreshState();
    this.RefreshPosition();
  }

  RefreshState(): void {
    if (!this.bubble || !this.player) return;
    // The setting hides other players only; the own name stays visible.
    this.bubble.node.active = this.player.IsMe || !ZqLocalSave.GetBool(ZqLocalSaveKey.Setting_Block_Other_Player_Info);
  }

  RefreshPosition(): void {
    this.bubble?.node.setPosition(0, BUBBLE_HEIGHT);
  }
}
