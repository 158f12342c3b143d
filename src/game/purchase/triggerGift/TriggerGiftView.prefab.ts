/*
 * Builds the dialog for the limited-time gifts. It makes two selectors from the same dot, a fixed
 * group of toggles and a horizontal list, and leaves both hidden; `TriggerGiftView` turns on the
 * one that suits the number of gifts.
 */
import { type ListCell, node, prefab, Toggle } from '@/engine';
import { countdownLabel } from '@/widgets/CountdownLabel.prefab';
import {
  box,
  column,
  DIALOG_CONTENT_WIDTH,
  dialog,
  hidden,
  label,
  list,
  picture,
  pillSurface,
  pin,
  roundButton,
  roundSurface,
  row,
  space,
  surface,
  TOUCH_SIZE,
  tabBar,
  text,
  textOn,
} from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { giftContents } from '../giftContents.prefab';
import { rechargeButton } from '../RechargeButton.prefab';
import { TriggerGiftView } from './TriggerGiftView';

/**
 * The view compares the number of gifts with the length of this group, so a sixth gift switches it
 * to the list.
 */
const TOGGLES = 5;
const DOT = { width: 26, height: 26 };

/**
 * The node has the full touch size though the dot drawn in it is only 26 wide, which makes it
 * easier to hit. `onNode` has the same size as the track and starts hidden.
 */
function dot() {
  const onNode = hidden(box(pillSurface('pink'), DOT));
  return {
    onNode,
    root: node({ name: 'giftDot', width: TOUCH_SIZE, height: TOUCH_SIZE }, box(surface.track, DOT), onNode),
  };
}

function dotToggle(): SimpleToggle {
  const { root, onNode } = dot();
  return root.with(Toggle, { onNode }).addComponent(SimpleToggle);
}

/**
 * Here the list reports the selection through `setSelected`, whereas in `dotToggle` the Toggle is
 * given `onNode` itself.
 */
function dotCell(): ListCell {
  const { root, onNode } = dot();
  return { node: root, setSelected: (active) => onNode.set({ active }) };
}

export default prefab(() => {
  const txtCz = label('', textOn('pink', 34));
  // The percent sign is a smaller label of its own, so the view writes only the figure into
  // `txtCz`.
  const figure = row({}, txtCz, label('%', textOn('pink', 24)));
  const seal = column(
    { surface: roundSurface('pink'), width: 128, height: 128 },
    label('超值', textOn('pink', 24)),
    figure,
  );
  const btnLeft = pin(roundButton('left'), { left: space.s });
  const btnRight = pin(roundButton('right'), { right: space.s });
  const scene = picture('art/purchase/triggerGift', DIALOG_CONTENT_WIDTH, 280).node;
  scene.add(pin(seal, { left: 96, top: space.s }), btnLeft.node, btnRight.node);
  const tglGroup = Array.from({ length: TOGGLES }, dotToggle);
  const listGroupNode = hidden(tabBar(...tglGroup));
  const strip = { direction: 'horizontal', width: DIALOG_CONTENT_WIDTH, height: TOUCH_SIZE, centered: true } as const;
  const slList = hidden(list({ ...strip, cell: dotCell, selection: 'single' }));
  const { well, rewardList: RewardList } = giftContents();
  const txtTime = countdownLabel(text.accent);
  const rechargeBtn = rechargeButton({ size: 'large' });
  return dialog(
    { title: '限时礼包' },
    scene,
    well,
    row({ gap: space.xs }, picture('icon/alarm-clock', 40), label('剩余时间', text.small), txtTime),
    rechargeBtn,
    listGroupNode,
    slList,
  ).with(TriggerGiftView, {
    txtCz,
    RewardList,
    rechargeBtn,
    txtTime,
    listGroupNode,
    tglGroup,
    slList,
    btnLeft,
    btnRight,
  });
});
