/*
 * Builds the dialog for finding a player by id and hands its parts to the view. One well holds
 * both the hint and the row for the found player, and the view shows one or the other. The search
 * button and the input box are also joined by a `SendsText` component.
 */
import { prefab } from '@/engine';
import { box, button, dialog, editBox, emptyHint, label, roundButton, row, space, surface, text } from '@/widgets/kit';
import { SendsText } from '@/widgets/SendsText';
import { CONTENT_WIDTH, playerRow } from '../socialParts.prefab';
import { FriendAddFriendView } from './FriendAddFriendView';

export default prefab(() => {
  const btn_yes = button('添加', { tone: 'gold', size: 'small' });
  const { node: playerInfo, userItem } = playerRow('playerInfo', {}, btn_yes);
  const parts = {
    editBox: editBox({ width: 380, placeholder: '点击输入玩家ID', maxLength: 15 }),
    clearBtn: roundButton('close', { tone: 'wood', size: 64 }),
    okBtn: button('搜索', { size: 'small' }),
    tipPanel: emptyHint('您还未进行搜索~', 'icon/magnifying-glass-tilted-left'),
    cntLab: label('', { ...text.small, height: 32 }),
  };
  parts.clearBtn.node.name = 'clear';
  parts.okBtn.node.with(SendsText, { field: parts.editBox, button: parts.okBtn });
  // `playerInfo` and `userItem` come out of `playerRow` together, so they are added beside
  // `parts`.
  return dialog(
    { title: '添加好友', contentWidth: CONTENT_WIDTH },
    row({ gap: space.s }, parts.editBox, parts.clearBtn, parts.okBtn),
    box(surface.well, { width: CONTENT_WIDTH, height: 240 }, parts.tipPanel, playerInfo),
    parts.cntLab,
  ).with(FriendAddFriendView, { ...parts, playerInfo, userItem, btn_yes });
});
