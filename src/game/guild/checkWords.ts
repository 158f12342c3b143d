import { stringOnlyWord } from '@/base/functions';
import { localize } from '@/base/localization';
import { TipsUtil } from '@/core/tips/TipsUtil';

/** Whether a name or a notice holds only what it may. If not, a tip says so. */
export function checkWords(text: string): boolean {
  if (!stringOnlyWord(text)) TipsUtil.ShowFloat(localize('只能输入大小写字母，中文和数字'));
  return stringOnlyWord(text);
}
