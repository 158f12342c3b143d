/*
 * Draws the aids for decorating and keeps them in step with the player's action. The overlays are
 * made once and attached either to the HUD layer or to the ground layer. After that, events drive
 * them: a change of action state picks up or drops the selected piece, and a turn of the piece
 * redraws its grid and cells. Both go through `redrawGridLines`, which wipes the ground drawings
 * first.
 */
import { EventID, type EventPayload } from '@/base/EventID';
import { listen } from '@/base/EventMgr';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Node } from '@/engine';
import { EnumActionStateType } from '@/game/guide/Action_State';
import { ActionCtrl } from '@/game/guide/ActionCtrl';
import { ObsManager } from '@/game/map/obstacles/ObsManager';
import { ZqConst } from '@/game/map/ZqConst';
import type { DecoData } from '@/game/mapunits/deco/DecoData';
import { DecoType } from '@/game/mapunits/deco/DecoType';
import type { HudOriHolder } from '@/game/mapunits/hud/HudOriHolder';
import type { MapHudContent } from '@/game/mapunits/hud/MapHudContent';

export interface DecoratingHudParts {
  readonly holder: HudOriHolder;
  readonly hudLayer: MapHudContent;
  /** The layer of the map that lies under every unit. */
  readonly downGround: Node;
}

/** What decorating draws on the map: the menu and the ring over a piece of furniture, grid lines and covered cells. */
export class DecoratingHud extends Component<DecoratingHudParts> {
  /**
   * Field initialisers run once `super` has returned and before the rest of the constructor, so
   * `parts` is ready here and the constructor body can already use the menu. The ground overlays
   * are added in the order of these fields.
   */
  private readonly decoMenu = this.onHud(this.parts.holder.decoSelector());
  private readonly decoLongPress = this.onHud(this.parts.holder.longPress());
  /**
   * One graphic for the floor and one for each of the two walls; `redrawGridLines` draws on one of
   * them at a time.
   */
  private readonly groundGraphic = this.onGround(this.parts.holder.gridGraphic());
  private readonly groundGraphicq1 = this.onGround(this.parts.holder.gridGraphic());
  private readonly groundGraphicq2 = this.onGround(this.parts.holder.gridGraphic());
  private readonly currentUnitDecoArea = this.onGround(this.parts.holder.decoAreaGraphic());
  /**
   * Undefined whenever the player is not decorating, or when `Deco` has no current piece.
   */
  private selected: DecoData | undefined;

  constructor(node: Node, parts: DecoratingHudParts) {
    super(node, parts);
    this.decoMenu.node.active = false;
    // The obstacle graphic is handed to `ObsManager` and not kept here, so `redrawGridLines` does
    // not clear it.
    ObsManager.Ins.SetObjHUD(this.onGround(parts.holder.obsGraphic()));
    listen(this, EventID.Action_State_Changed, this.onActionStateChanged);
    listen(this, EventID.SHOW_HUD_LongPress, this.OnShowLongPress);
    listen(this, EventID.MapItem_Deco_Direction_Changed, this.onDecoDirChanged);
  }

  /**
   * Leaving the decorating state sets `selected` to undefined, and the redraw then wipes the grid
   * lines and cells without drawing new ones. The menu follows the state alone, so it also shows
   * when there is no current piece.
   */
  private onActionStateChanged(): void {
    const { Deco } = GameLogic.Modules;
    const isDecorating = ActionCtrl.Instance.Action_state.StateType === EnumActionStateType.Deco;
    this.selected = isDecorating ? Deco.GetCurrentDecoData() : undefined;
    this.decoMenu.node.active = isDecorating;
    if (isDecorating) this.decoMenu.InitView();
    // Must come before the area is drawn, because it also clears `currentUnitDecoArea` and would
    // wipe the fresh cells.
    this.redrawGridLines();
    if (this.selected) {
      this.currentUnitDecoArea.SetDecoItem(this.selected);
      this.currentUnitDecoArea.UpdateGraphic();
    }
    // Hands over the area graphic while a piece is selected, and undefined otherwise.
    Deco.SetMapDecoAreaGraphic(this.selected && this.currentUnitDecoArea);
  }

  /**
   * The event is ignored when nothing is selected. The piece's type is read again, so the lines
   * are drawn on the grid that fits it now; the covered cells were cleared with them and are drawn
   * anew.
   */
  private onDecoDirChanged(): void {
    if (!this.selected) return;
    this.redrawGridLines();
    this.currentUnitDecoArea.UpdateGraphic(true);
  }

  /**
   * The ring appears only if `Deco` knows a piece under the id in `Params2`; other long presses
   * are ignored.
   */
  private OnShowLongPress({ Params1, Params2, Params3 }: EventPayload<EventID.SHOW_HUD_LongPress>): void {
    if (GameLogic.Modules.Deco.GetDecoData(Params2)) this.decoLongPress.Show(Params1, Params2, Params3);
  }

  /** Also clears the covered cells. The floor's area starts where the first wall does. */
  private redrawGridLines(): void {
    const { groundGraphic, groundGraphicq1, groundGraphicq2, currentUnitDecoArea, selected } = this;
    // All four are cleared before the check on `selected`, since the piece before may have used
    // another grid, and leaving decorating has to wipe them as well.
    for (const each of [groundGraphic, groundGraphicq1, groundGraphicq2, currentUnitDecoArea]) each.ClearGraphic();
    if (!selected) return;
    const { Grid, GridQ1, GridQ2 } = ZqConst;
    if (selected.type === DecoType.Qiang1) groundGraphicq1.ShowGridLines(GridQ1.gridOrigin, GridQ1.DecoSize, 1);
    else if (selected.type === DecoType.Qiang2) groundGraphicq2.ShowGridLines(GridQ2.gridOrigin, GridQ2.DecoSize, 2);
    else groundGraphic.ShowGridLines(GridQ1.gridOrigin, Grid.DecoSize);
  }

  /**
   * Returns the overlay it was given, with its own type, so that a field can create, attach and
   * keep it in one expression.
   */
  private onHud<Hud extends Parameters<MapHudContent['AddHud']>[0]>(hud: Hud): Hud {
    this.parts.hudLayer.AddHud(hud);
    return hud;
  }

  /**
   * Ground overlays are switched on here and stay on; what is seen of them depends on drawing and
   * clearing.
   */
  private onGround<Overlay extends { readonly node: Node }>(overlay: Overlay): Overlay {
    overlay.node.active = true;
    this.parts.downGround.addChild(overlay.node);
    return overlay;
  }
}
