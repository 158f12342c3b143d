import { type Button, Component, director, type Node, scheduler, type VirtualList } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { DropDownItem, DropDownModel } from './DropDownItem';
import type { SimpleButton } from './SimpleButton';

export type { DropDownModel };

export interface DropDownParts {
  readonly componentBtn: SimpleButton;
  /** The window around `list`, shown while open. */
  readonly dropView: Node;
  /** Its height in the prefab is the most it may have; a longer list scrolls. */
  readonly list: VirtualList<DropDownItem>;
  /** Catches the taps beside the open list. */
  readonly blockbg: Button;
  readonly openimg: Node;
  readonly closeimg: Node;
}

/** A button that shows the selected choice, and opens the list of all choices. `Data` is a choice's value. */
export class DropDownComponents<Data = unknown> extends Component<DropDownParts> {
  private readonly tallestList = this.parts.list.node.height;
  private dataList: readonly DropDownModel<Data>[] = [];
  /** The choices that have a row. */
  private rows: readonly DropDownModel<Data>[] = [];
  private inited = false;
  private currentModel: DropDownModel<Data> | undefined;
  private onChoose: (() => void) | undefined;
  private onOpen: (() => void) | undefined;
  private onBlock: (() => void) | undefined;

  override onLoad(): void {
    this.Init();
  }

  /** Runs once: at load, or earlier if the choices come first. */
  Init(): void {
    if (this.inited) return;
    this.inited = true;
    this.parts.componentBtn.RegisterClickFunction(this.onButtonClick, this);
    this.parts.blockbg.clicked.on(() => this.onBlockClick());
    this.SetDropDownOpen(false);
  }

  /** Absent while there are no choices. */
  get CurrentSeleteModel(): DropDownModel<Data> | undefined {
    return this.currentModel;
  }

  /** Shows the caption of this index without selecting it. */
  set BtnLabel(index: number) {
    this.parts.componentBtn.SetLabal(this.modelAt(index)?.showString ?? '');
  }

  /** Replaces the choices and the selection without calling back. The callbacks run on `tar`. */
  InitDropDown(
    datas: readonly DropDownModel<Data>[],
    chooseSortItemCallBack?: () => void,
    tar?: object,
    initModeIndex = 0,
    clickCallBack?: (dropDown: this) => void,
    blockCallBack?: (dropDown: this) => void,
  ): void {
    this.onChoose = () => chooseSortItemCallBack?.call(tar);
    this.onOpen = () => clickCallBack?.call(tar, this);
    this.onBlock = () => blockCallBack?.call(tar, this);
    this.Init();
    this.dataList = datas;
    this.rows = datas;
    this.select(this.modelAt(initModeIndex));
  }

  ClearDropDownItem(): void {
    this.rows = [];
    this.parts.list.count = 0;
  }

  SetDropDownOpen(open: boolean): void {
    const { openimg, closeimg, blockbg, dropView } = this.parts;
    // The open list moves to the top of its view, so that nothing of the view covers or clips it.
    const host = (open && this.node.closestComponent(UIViewBase)?.node) || this.node;
    for (const shownWhileOpen of [openimg, blockbg.node, dropView]) shownWhileOpen.active = open;
    closeimg.active = !open;
    host.add(blockbg.node, dropView);
    if (!open) return;
    this.fillList();
    this.placeList(host);
  }

  override onDisable(): void {
    this.SetDropDownOpen(false);
  }

  private modelAt(index: number): DropDownModel<Data> | undefined {
    return this.dataList[index] ?? this.dataList[0];
  }

  private select(model: DropDownModel<Data> | undefined): void {
    this.currentModel = model;
    this.SetDropDownOpen(false);
    this.parts.componentBtn.SetLabal(model?.showString ?? '');
  }

  private fillList(): void {
    const { list } = this.parts;
    list.show(this.rows, (row, model) => {
      row.SetModel(model, this.btnCallBack, this);
      row.setSelected(model === this.currentModel);
    });
    list.node.height = Math.min(list.scrollView.contentLength, this.tallestList);
    scheduler.flushLayout();
  }

  /** Below the button, or above it where the screen's edge is in the way. */
  private placeList(host: Node): void {
    const { blockbg, dropView } = this.parts;
    const { width, height } = director.screenSize;
    blockbg.node.setSize(width, height);
    blockbg.node.position = host.screenToLocal({ x: width / 2, y: height / 2 });
    const button = this.node.screenBounds;
    const bottom = button.y >= dropView.height ? button.y - dropView.height : button.y + button.height;
    dropView.position = host.screenToLocal({ x: button.x + button.width / 2, y: bottom + dropView.height / 2 });
  }

  private onButtonClick(): void {
    this.SetDropDownOpen(true);
    this.onOpen?.();
  }

  private btnCallBack(model: DropDownModel<Data>): void {
    this.select(model);
    this.onChoose?.();
  }

  private onBlockClick(): void {
    this.SetDropDownOpen(false);
    this.onBlock?.();
  }
}
