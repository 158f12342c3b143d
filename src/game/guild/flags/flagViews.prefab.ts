/*
 * Builds a flag dialog around whichever view class it is given, so selecting and modifying share
 * one layout and differ only in what OK does.
 */
import { type Prefab, prefab } from '@/engine';
import { box, button, DIALOG_CONTENT_WIDTH, dialog, hidden, list, row, space, surface } from '@/widgets/kit';
import { flagButton } from '../guildParts.prefab';
import type { GuildFlagSelectView } from './GuildFlagSelectView';

const LIST_SIZE = { width: DIALOG_CONTENT_WIDTH, height: 528 };

/**
 * The mark measures 134 by 160 and the picture inside 112 by 134.4, so a rim shows around a
 * selected flag. It starts hidden.
 */
const flagCell = () => flagButton(112, hidden(box(surface.cardSelected, { width: 134, height: 160 })));

/** The one look of choosing a flag and of changing it. */
export function flagDialog(view: typeof GuildFlagSelectView): Prefab {
  return prefab(() => {
    const parts = {
      listView: list({ cell: flagCell, columns: 4, selection: 'single', ...LIST_SIZE }),
      cancelBtn: button('取消', { tone: 'wood' }),
      okBtn: button('确定'),
    };
    return dialog(
      { title: '更换旗帜' },
      box(surface.well, LIST_SIZE, parts.listView),
      row({ gap: space.m }, parts.cancelBtn, parts.okBtn),
    ).with(view, parts);
  });
}
