import { localize } from '@/base/localization';
import { CJTable } from '@/config/CJTable';
import { tlan } from '@/config/tlan';
import { Component, type RichText, type Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';

/** A word on a coloured tag: a style of an arrangement, or a taste of an employee. */
export class TagItem extends Component<{ readonly bg: Sprite; readonly txtName: RichText }> {
  SetTag(id: number): void {
    const row = CJTable.Instance.Config_word_tag_map.get(id);
    if (!row) return;
    this.parts.txtName.text = localize(tlan(row.tag_desc));
    this.RefreshBg(row.tag_color);
  }

  RefreshBg(picture: string): void {
    void this.parts.bg.load(NetConfig.entry_icon_full(picture), { keepOld: true });
  }
}
