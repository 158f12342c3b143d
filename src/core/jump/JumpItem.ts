import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type Label } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

/** One destination in a list of ways to get something. */
export class JumpItem extends Component<{ readonly txtName: Label; readonly btnJump: SimpleButton }> {
  private idx = 0;

  InitJump(jumpId: number, idx: number): void {
    this.idx = idx;
    const destination = CJTable.Instance.Config_jumpto_map.get(jumpId);
    if (destination) this.parts.txtName.text = localize(tlan(destination.JumpName));
  }

  /** The handler gets this entry's index in its list. */
  RegisterClickFunction(func: (idx: number) => void, tar: object): void {
    this.parts.btnJump.RegisterClickFunction(() => func.call(tar, this.idx), this);
  }
}
