/*
 * Shows what a pack can give. Assigning `pc` looks up the item, captions it by its use type, turns
 * its drop config into item counts and lays these out in a grid. The grid asks for its cells
 * through `SetCell`, which reads the stored contents by index, so the contents must be stored
 * before the grid is initialised.
 */
import { localize } from '@/base/localization';
import { ConfigUtil } from '@/config/ConfigUtil';
import { Component, type Label } from '@/engine';
import type { ZqScrollView } from '@/widgets/ZqScrollView';
import { ItemDropUtil } from '../ItemDropUtil';
import { UseType } from '../itemsApi';
import type { Prop_TotalItem } from '../Prop_TotalItem';
import type { PropCount_Model } from '../PropCount_Model';
import { PropUtil } from '../PropUtil';

export interface PropUseGetListParts {
  readonly descLab: Label;
  readonly scrollView: ZqScrollView<Prop_TotalItem>;
}

/**
 * Keyed by use type. A type that is not listed here gets an empty caption.
 */
const CAPTIONS: Readonly<Record<number, string>> = {
  [UseType.RandomDrop]: '打开可随机获得',
  [UseType.ChosenDrop]: '打开可选择',
  [UseType.WholeDrop]: '打开可获得以下所有',
};

/** What a pack can hold. */
export class PropUseGetList extends Component<PropUseGetListParts> {
  /** A longer list scrolls. */
  private readonly tallest = this.parts.scrollView.node.height;
  private dropContent: readonly PropCount_Model[] = [];
  private pack: PropCount_Model | undefined;

  get pc(): PropCount_Model | undefined {
    return this.pack;
  }

  set pc(pack: PropCount_Model) {
    this.pack = pack;
    this.updateView(pack);
  }

  private updateView({ itemId }: PropCount_Model): void {
    const { descLab, scrollView } = this.parts;
    const item = ConfigUtil.getConfigByItemId(itemId);
    if (!item) return;
    descLab.text = localize(CAPTIONS[item.use_type] ?? '');
    const drop = ItemDropUtil.GetDropCfg(item.use_params);
    if (!drop) return;
    // Stored before `Initialize`, since `SetCell` reads from this field and would otherwise fill
    // the cells from the pack shown before.
    this.dropContent = PropUtil.GetPropCount_ByConfigObjectParamArr(drop.drop_content);
    // The grid makes cells for the height that it has.
    scrollView.node.height = this.tallest;
    scrollView.Initialize(this.dropContent, this.SetCell, this);
    // Shrinks the grid once its cells exist: with a limit of 300, content of 150 gives 150 and
    // content of 500 gives 300. The reset above lets a long pack regain the full height after a
    // short one.
    scrollView.node.height = Math.min(scrollView.scroll.contentLength, this.tallest);
  }

  /**
   * An index beyond the contents leaves the cell as it is.
   */
  private SetCell(cell: Prop_TotalItem, index: number): void {
    const content = this.dropContent[index];
    if (content) cell.SetPropCount_model(content);
  }
}
