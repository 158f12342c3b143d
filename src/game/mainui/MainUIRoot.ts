import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { type AnyComponent, Component, type Node, type Prefab } from '@/engine';
import type { HUD_EmjoyRoulette } from '@/game/characters/emotes/HUD_EmjoyRoulette';
import type { HudOriHolder } from '@/game/mapunits/hud/HudOriHolder';
import type { MapHudContent } from '@/game/mapunits/hud/MapHudContent';
import type { VisitMainView } from '@/game/social/visit/VisitMainView';
import { DecoratingHud } from './DecoratingHud';
import type { MainView } from './home/MainView';

/** The `FlyPoint` type of the currencies. */
const FLY_TO_HEAD = 1;

/** The interface root of every map scene: the parent of its main view, and owner of the overlays that are no units. */
export class MainUIRoot extends Component<{ readonly hudUIContent: MapHudContent }> {
  readonly hudUIContent = this.parts.hudUIContent;
  mainui: MainView | VisitMainView | undefined;

  private holder: HudOriHolder | undefined;
  private emjoyRoulette: HUD_EmjoyRoulette | undefined;

  /** Once for each scene, when its ground is there. */
  Init(holder: HudOriHolder): void {
    const downGround = GameLogic.Modules.Map.groundroot.mapGround.mapItemRoot.underGround;
    this.holder = holder;
    listen(this, EventID.CHANGEMAINSTATE, this.OnChangeMainUIState);
    listen(this, EventID.MAP_ROLE_EMJOYROULETTE, this.OnShowEmjoyRoulette);
    listen(this, EventID.MAP_ROLE_EMJOY_UPDATE, this.OnShowEmjoy);
    this.hudUIContent.init();
    this.node.addComponent(DecoratingHud, { holder, hudLayer: this.hudUIContent, downGround });
  }

  InitMainView(prefab: Prefab): void {
    const view = prefab.create();
    this.mainui = view.components.find(isMainView);
    this.node.addChild(view);
    this.InitEmjoyRoulette();
  }

  InitEmjoyRoulette(): void {
    if (!this.holder) return;
    this.emjoyRoulette = this.holder.emjoyRoulette();
    this.hudUIContent.AddHud(this.emjoyRoulette);
  }

  /** Where a reward of this type flies to; nowhere before the main view is there. */
  FlyPoint(type: number): Node | undefined {
    const { mainui } = this;
    if (!mainui || 'Back' in mainui) return mainui?.Back;
    return type === FLY_TO_HEAD ? mainui.Head : mainui.MenuBtn;
  }

  OnChangeMainUIState({ Params1: shown }: EventPayload<EventID.CHANGEMAINSTATE>): void {
    if (this.mainui) this.mainui.node.active = shown;
  }

  /** A tap on the own avatar asks to open the wheel, and closes one that is open. */
  private OnShowEmjoyRoulette({ Params1: open }: EventPayload<EventID.MAP_ROLE_EMJOYROULETTE>): void {
    const wheel = this.emjoyRoulette;
    if (!wheel) return;
    if (open && !wheel.OpenState) {
      wheel.node.active = true;
      wheel.InitRoulette();
    } else {
      wheel.CloseRoulette();
    }
    GameLogic.Modules.Player.me.StopMove(open);
  }

  private OnShowEmjoy({ Params1: emoteId, Params2: userId }: EventPayload<EventID.MAP_ROLE_EMJOY_UPDATE>): void {
    if (!this.holder) return;
    const bubble = this.hudUIContent.PullHudPfb(emoteId, this.holder.emjoy);
    bubble.node.active = true;
    bubble.InitEmjoy(emoteId, userId, () => this.hudUIContent.PushHudPfb(bubble.node));
  }
}

/** By their members, since the views' classes come with the map's bundle and not with the game logic. */
function isMainView(component: AnyComponent): component is AnyComponent & (MainView | VisitMainView) {
  return 'MenuBtn' in component || 'Back' in component;
}
