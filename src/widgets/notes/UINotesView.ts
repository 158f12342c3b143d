import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import type { RichText, ScrollView } from '@/engine';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    /** The id of the help text: by convention, the view type of the screen that asks. */
    [ViewType.UINotesView]: { id: number };
  }
}

interface UINotesParts {
  readonly txtDes: RichText;
  readonly scroll: ScrollView;
}

/** The help text of a screen. */
export class UINotesView extends UIViewBase<UINotesParts, ViewType.UINotesView> {
  override OnEnterStart(): void {
    const { txtDes, scroll } = this.parts;
    const note = CJTable.Instance.Config_note_map.get(this.GetParam().id);
    if (note) txtDes.text = localize(tlan(note.txtDes));
    // The panel closes in around a short text.
    scroll.content.height = txtDes.node.height;
    scroll.node.height = Math.min(scroll.node.height, txtDes.node.height);
  }
}
