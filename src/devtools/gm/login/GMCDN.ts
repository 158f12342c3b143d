/*
 * Offers two CDN addresses through the shared choice list, which builds the toggles and remembers
 * the pick by its index.
 */
import { Storage_key } from '@/base/StorageUtil';
import { NetConfig } from '@/net/NetConfig';
import { GMChoiceList } from './GMChoiceList';

/** The two CDNs. */
export class GMCDN extends GMChoiceList {
  protected readonly storageKey = Storage_key.GM_CDNSelection;
  /**
   * The index is what gets stored, so reordering these would change what a remembered choice
   * means.
   */
  protected readonly choices = [
    { caption: '本地', address: NetConfig.Dev_CDN },
    { caption: '远端', address: NetConfig.Release_Wx_version_Cdn },
  ];
  protected readonly editorDefault = 0;

  override InitSelection(): void {
    super.InitSelection();
    // A remembered index past the end, such as 2 with two choices, falls back to the first. The -1
    // for no choice stays as it is.
    if (this.selectIndex >= this.choices.length) this.selectIndex = 0;
  }
}
