/*
 * Lays out a titled dialog with a rich text inside a scroll view, and hands both to the view that
 * fills them.
 */
import { node, prefab, ScrollView } from '@/engine';
import { column, DIALOG_CONTENT_WIDTH, dialog, richText, space, surface } from '../kit';
import { UINotesView } from './UINotesView';

/**
 * An upper limit: on entry the view lowers the scroll view to the height of a shorter text.
 */
const TALLEST_TEXT = 720;

export default prefab(() => {
  const width = DIALOG_CONTENT_WIDTH - 2 * space.l;
  const txtDes = richText('暂无说明', { width, anchorY: 1, overflow: 'wrap', align: 'left', lineSpacing: 1.6 });
  const scroll = node({ width, height: TALLEST_TEXT }).addComponent(ScrollView);
  scroll.content.add(txtDes.node);
  const sheet = column({ surface: surface.well, padding: space.l }, scroll);
  return dialog({ title: '功能说明' }, sheet).with(UINotesView, { txtDes, scroll });
});
