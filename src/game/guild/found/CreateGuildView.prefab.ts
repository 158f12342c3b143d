/*
 * Lays out the form for founding a guild and binds its controls to `CreateGuildView`, which fills
 * in the flag, the price and the character count. The length limits of both edit boxes are set
 * here; the check of which characters are allowed waits until the view's submit step.
 */
import { node, prefab } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { NAME_MAX_LENGTH } from '@/game/player/nameRules';
import {
  button,
  column,
  dialog,
  editBox,
  iconButton,
  label,
  named,
  pin,
  row,
  space,
  text,
  DIALOG_CONTENT_WIDTH as WIDTH,
} from '@/widgets/kit';
import { NOTICE_MAX_LENGTH } from '../guildApi';
import { flagButton } from '../guildParts.prefab';
import { CreateGuildView, DEFAULT_NOTICE } from './CreateGuildView';

/**
 * Shared by the edit box and the node around it, so that the pencil pinned to the node's corner
 * also sits in the corner of the box.
 */
const NOTICE = { width: WIDTH, height: 190 };

export default prefab(() => {
  // The notice box shows `DEFAULT_NOTICE` only as a placeholder: its text stays empty, and the
  // view puts the same default in when it submits. The two must stay the same constant, or players
  // would found guilds with a notice they never saw.
  const parts = {
    flagImg: flagButton(150),
    btnChange: button('更换旗帜', { size: 'small', tone: 'blue', width: 190 }),
    guildNameEdit: named(
      'guildName',
      editBox({ width: WIDTH, maxLength: NAME_MAX_LENGTH, placeholder: '请输入商会名字(不超过7个字)' }),
    ),
    announceEdit: named(
      'notice',
      editBox({ ...NOTICE, mode: 'multiline', maxLength: NOTICE_MAX_LENGTH, placeholder: DEFAULT_NOTICE }),
    ),
    enableEditBtn: named('editNotice', iconButton('icon/pencil', { size: 60 })),
    characterNumLab: label(`0/${NOTICE_MAX_LENGTH}`, text.small),
    item: itemCell(ITEM_SIZE.small, { count: 'need' }),
    createGuild: named('found', button('创建商会', { tone: 'gold', width: 280 })),
  };
  return dialog(
    { title: '创建商会', closeOnBackdrop: false },
    row({ gap: space.l }, parts.flagImg, parts.btnChange),
    column({ gap: space.xs, align: 'start' }, label('商会名称', text.strong), parts.guildNameEdit),
    column(
      { gap: space.xs },
      row(
        { width: WIDTH, justify: 'between' },
        row({ gap: space.s }, label('商会公告', text.strong), label('可用中文、字母和数字', text.small)),
        parts.characterNumLab,
      ),
      node(NOTICE, parts.announceEdit, pin(parts.enableEditBtn, { right: space.xs, bottom: space.xs })),
    ),
    row({ gap: space.l }, parts.item, parts.createGuild),
  ).with(CreateGuildView, parts);
});
