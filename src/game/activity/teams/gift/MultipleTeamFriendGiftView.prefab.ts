/*
 * Builds the dialog in which one of three gifts is picked. Each card stacks the wrapping and the
 * item cell at the same spot, so its component can swap them by activating one. The cards reach
 * the view in row order, and a card's position there becomes the index sent with the pick.
 */
import { node, prefab, Toggle } from '@/engine';
import { ITEM_SIZE, itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { at, box, claimedTick, dialog, hidden, label, picture, pin, row, space, surface, text } from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { Lottery_FriendGiftItem } from './Lottery_FriendGiftItem';
import { MultipleTeamFriendGiftView } from './MultipleTeamFriendGiftView';

const CARD = { width: 184, height: 230 };
const GIFTS = 3;

function giftCard(): Lottery_FriendGiftItem {
  const parts = {
    giftNode: at(picture('icon/wrapped-gift', ITEM_SIZE.large).node, 0, 24),
    item: hidden(at(itemCell(ITEM_SIZE.large, { tap: 'none' }), 0, 24)),
    txtName: pin(label('', { ...text.strong, width: CARD.width - space.m }), { bottom: space.m }),
  };
  // The frame and the tick share one node, so the toggle shows or hides both at once.
  const onNode = node(CARD, box(surface.selection, CARD), pin(claimedTick(), { top: -8, right: -8 }));
  const root = box(surface.card, { name: 'partnerGift', ...CARD }, ...Object.values(parts), onNode);
  const btnSelect = root.with(Toggle, { onNode }).addComponent(SimpleToggle<number>);
  return root.addComponent(Lottery_FriendGiftItem, { ...parts, btnSelect });
}

export default prefab(() => {
  const giftList = Array.from({ length: GIFTS }, giftCard);
  return dialog(
    { title: '伙伴礼物', closeOnBackdrop: false },
    label('挑一份礼物送给伙伴吧', text.heading),
    row({ gap: space.m }, ...giftList),
    label('礼物会通过邮件送到', text.small),
  ).with(MultipleTeamFriendGiftView, { giftList });
});
