import { type Storage_key, StorageUtil } from '@/base/StorageUtil';
import { Component } from '@/engine';
import { App } from '@/launcher/App';
import type { GMSimpleToggle } from '../widgets/GMSimpleToggle';

export interface Choice {
  readonly caption: string;
  readonly address: string;
}

const NOTHING_CHOSEN = -1;

/** Addresses to pick one from. The choice is remembered on the device. */
export abstract class GMChoiceList extends Component<{ readonly oriToggle: () => GMSimpleToggle<number> }> {
  protected abstract readonly storageKey: Storage_key;
  protected abstract readonly choices: readonly Choice[];
  /** What is ticked on a bare page when nothing is remembered. */
  protected abstract readonly editorDefault: number;
  protected selectIndex = NOTHING_CHOSEN;

  override start(): void {
    this.InitSelection();
    for (const [index, { caption }] of this.choices.entries()) {
      const entry = this.parts.oriToggle();
      entry.setData(index);
      entry.RegisterToggleFunction(this.toggleSelectFunc, this);
      this.node.addChild(entry.node);
      entry.SetLabal(caption);
      if (index === this.selectIndex) entry.toggle.setSilently(true);
    }
  }

  InitSelection(): void {
    const unremembered = App.isEditor ? this.editorDefault : NOTHING_CHOSEN;
    this.selectIndex = Number(StorageUtil.GetValue(this.storageKey, unremembered));
  }

  /** Remembers the choice and gives its address, which is empty when nothing is chosen. */
  GetIp(): string {
    StorageUtil.SetValue(this.storageKey, this.selectIndex);
    return this.choices[this.selectIndex]?.address ?? '';
  }

  private toggleSelectFunc(isChecked: boolean, index = NOTHING_CHOSEN): void {
    if (isChecked) this.selectIndex = index;
  }
}
