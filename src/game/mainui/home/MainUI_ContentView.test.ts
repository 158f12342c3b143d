/*
 * Runs two touch sequences on one view, the second starting with the bar hidden by the first.
 */
import { expect, it } from 'vitest';
import { node } from '@/engine';
import { startHeadless } from '@/engine/testing';
import { Main_MenuGroup } from '../menu/Main_MenuGroup';
import { MainUI_ContentView } from './MainUI_ContentView';

/**
 * Any kind other than the seed's 1 will do: it keeps `onDragStart` from asking `UIManager` to
 * close a view.
 */
const WATERING = 2;

it('hides its bar for a field or a drag, and brings it back only when a drag ends', () => {
  const bottonBtnBar = node().addComponent(Main_MenuGroup, { bottomBtns: [], menuNameGroup: [] });
  const view = startHeadless().show(node({}, bottonBtnBar).addComponent(MainUI_ContentView, { bottonBtnBar }));
  // A tap starts no drag, so the touch end after it must leave the bar hidden.
  view.onFieldTap();
  view.onTouchEnd();
  expect(bottonBtnBar.node.active).toBe(false);
  view.onDragStart(WATERING);
  view.onTouchEnd();
  expect(bottonBtnBar.node.active).toBe(true);
});
