/*
 * Puts a guild's id on the clipboard as decimal text and floats a tip for success or failure.
 */
import { localize } from '@/base/localization';
import { TipsUtil } from '@/core/tips/TipsUtil';
import { platform } from '@/engine';

export async function copyGuildId(guildId: number): Promise<void> {
  const isCopied = await platform().page.copyText(String(guildId));
  TipsUtil.ShowFloat(localize(isCopied ? '商会ID已复制' : '复制失败'));
}
