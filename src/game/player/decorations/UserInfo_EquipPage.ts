/*
 * Runs one page of the editor: it lists the decorations of a type, previews the selected one, and
 * offers to put it on or to go where it can be had. refreshView rebuilds the list from config, bag
 * and profile, while a tap in the list only moves the selection. Both end in updateSelect, which
 * sets the preview and the buttons from the selected row. Subclasses supply the type and may
 * change how a preview is shown or a decoration is put on.
 */
import { Logger } from '@/base/Logger';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { ItemPage, RedPointUtil } from '@/core/redpoint/RedPointUtil';
import { Component, type Label, type Node, type VirtualList } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import { DECORATION_ROWS, type DecorationType } from '../ProfileType';
import type { EquipCell } from './equipCells';
import type { EquipPreview } from './equipPreviews';
import { type EquipInfo, UserInfoUtil } from './UserInfoUtil';

export interface EquipPageParts<Preview> {
  readonly listBag: VirtualList<EquipCell>;
  readonly mainEquipItem: Preview;
  readonly equipBtn: SimpleButton;
  readonly isequipImg: Node;
  /** Where to get a decoration that the player lacks, and the button that leads there. */
  readonly jumpLabel: Label;
  readonly jumpBtn: SimpleButton;
}

/** One page of the decoration editor: every decoration of a type, and a preview of the selected one. */
export abstract class UserInfo_EquipPage<Preview extends EquipPreview> extends Component<EquipPageParts<Preview>> {
  /**
   * Picks the user_look rows and the profile row to read, and goes out with a request to change
   * the decoration.
   */
  abstract readonly type: DecorationType;
  /** Whether selecting a decoration puts out its "new" badge. */
  protected readonly clearsBadges: boolean = true;
  private equipList: readonly EquipInfo[] = [];
  /**
   * At -1, as with an index past the end of the list, selected is undefined.
   */
  private _currentEquipIdx = -1;

  protected get selected(): EquipInfo | undefined {
    return this.equipList[this._currentEquipIdx];
  }

  override start(): void {
    const { listBag, equipBtn, jumpBtn } = this.parts;
    equipBtn.RegisterClickFunction(this.equipFunc, this);
    jumpBtn.RegisterClickFunction(this.onJump, this);
    listBag.onSelect = (_cell, index) => this.OnSelect(index);
    this.refreshView();
  }

  /** Reads bag and profile anew, and selects what is in use. */
  refreshView(): void {
    // This also runs as the callback of a change request, and by then the page may be gone.
    if (!this.isValid) return;
    const { listBag } = this.parts;
    const worn = GameLogic.Modules.User.profileInfo.GetProfile(DECORATION_ROWS[this.type]).info;
    this.equipList = UserInfoUtil.GetEquipInfoList(this.type);
    // Has to come before the list is shown, because the cells read isEquip to place their "in use"
    // mark.
    for (const candidate of this.equipList) candidate.isEquip = candidate.cfg.id === worn;
    listBag.show(this.equipList, (cell, candidate) => cell.SetInfo(candidate));
    const inUse = this.equipList.findIndex(({ isEquip }) => isEquip);
    // With nothing in use findIndex gives -1, and the first row is taken. An empty list also gives
    // 0, which selects nothing.
    const index = Math.max(0, inUse);
    // Needed even when the index stays the same, because the rows behind it are new.
    this.updateSelect(index);
    if (listBag.selectedIndex !== index) listBag.selectedIndex = index;
  }

  protected showPreview(candidate: EquipInfo): void {
    this.parts.mainEquipItem.SetInfo(candidate);
  }

  /**
   * Does nothing for a decoration that the player lacks. Both callbacks of the request reread the
   * page.
   */
  protected equipFunc(): void {
    const owned = this.selected?.data;
    const refresh = () => this.refreshView();
    if (owned) GameLogic.Modules.User.send_changeDecoration(this.type, owned.itemId, refresh, refresh);
  }

  private updateSelect(index: number): void {
    const { equipBtn, isequipImg, jumpLabel, jumpBtn } = this.parts;
    this._currentEquipIdx = index;
    const { selected } = this;
    // Compares with null on purpose: without a selection the value is undefined, and no way to get
    // anything should be shown.
    const isLacking = selected?.data === null;
    if (selected) this.showPreview(selected);
    // One that is owned but not in use gets the equip button, one in use gets the tick, and one
    // that is lacking gets the hint.
    equipBtn.node.active = Boolean(selected?.data && !selected.isEquip);
    isequipImg.active = Boolean(selected?.isEquip);
    jumpLabel.text = isLacking ? wayToGet(selected.userLookCfg.jump_id) : '';
    jumpLabel.node.active = isLacking;
    // Without a text for the way there, the button stays hidden as well.
    jumpBtn.node.active = jumpLabel.text !== '';
  }

  private OnSelect(index: number): void {
    this.updateSelect(index);
    // Reads selected after updateSelect has moved it, so the badge put out is that of the row just
    // tapped.
    if (this.clearsBadges && this.selected) RedPointUtil.ClickNewItem(ItemPage.ProfileLooks, this.selected.cfg.id);
  }

  private onJump(): void {
    if (this.selected) GameLogic.Modules.Jumpto.ItemJumpTo(this.selected.userLookCfg.jump_id);
  }
}

/**
 * An id without a row is logged and gives an empty text, which hides the jump button.
 */
function wayToGet(jumpId: number): string {
  const jump = CJTable.Instance.Config_jumpto_map.get(jumpId);
  if (!jump) Logger.Error(`jumpto has no row ${jumpId}`);
  return jump ? tlan(jump.JumpName) : '';
}
