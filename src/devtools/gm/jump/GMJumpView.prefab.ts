/*
 * Builds the small dialog with one id field, prefilled so that it can be run at once, for
 * GMJumpView.
 */
import { prefab } from '@/engine';
import { gmClose, gmDialog, gmItem } from '../widgets/gmKit';
import { GMJumpView } from './GMJumpView';

/**
 * A string, since it fills a text field and is handed on as text.
 */
const JUMP_TO_PLANTING = '101005';

export default prefab(() => {
  const jumpItem = gmItem('执行', { hint: '跳转ID', text: JUMP_TO_PLANTING });
  const closeBtn = gmClose();
  return gmDialog('跳转', closeBtn, jumpItem).with(GMJumpView, { jumpItem, closeBtn });
});
