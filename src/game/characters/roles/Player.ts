import { GameLogic } from '@/core/GameLogic';
import { Me_EventHandler } from './Me_EventHandler';
import { Other_EventHandler, type Player_EventHandler } from './Player_EventHandler';
import { Role } from './Role';

/** The role of a user: the player's own, or that of someone else in the home. */
export class Player extends Role {
  readonly IsMe: boolean;
  readonly event: Player_EventHandler;

  constructor(readonly playerId: number) {
    super();
    this.IsMe = playerId === GameLogic.Modules.User.UserID;
    this.initAll(GameLogic.Modules.Player.meStatrPoint);
    this.event = this.IsMe ? new Me_EventHandler(this) : new Other_EventHandler(this);
    this.event.RegisterEvents();
  }

  /** Called when the emote wheel opens or closes, which leaves a walk undisturbed. */
  StopMove(_stopped: boolean): void {}

  override OnRelease(): void {
    super.OnRelease();
    this.event.UnRegisterEvents();
  }

  Dispose(): void {
    this.OnRelease();
  }

  protected wearCloth(): readonly number[] {
    const { Cloth, Home } = GameLogic.Modules;
    return this.IsMe ? Cloth.PlayerCloth.values() : Home.OtherCloth(this.playerId);
  }
}
