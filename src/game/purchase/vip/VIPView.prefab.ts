/*
 * Lays out the VIP page. Three builders each return a card or stage together with the parts the
 * view will need, and the default export stacks these with the level strip and merges the parts
 * into one object for `VIPView`. `levelToggle` and `privilegeRow` are handed over as functions,
 * not nodes, so the view can make as many levels and lines as it needs.
 */
import { node, prefab, Toggle, ToggleGroup } from '@/engine';
import { ITEM_SIZE } from '@/game/items/Prop_TotalItem.prefab';
import { rewardRow } from '@/game/items/RewardRow.prefab';
import {
  box,
  button,
  claimedTick,
  closeIcon,
  colors,
  column,
  divider,
  helpButton,
  hidden,
  label,
  page,
  picture,
  pictureSlot,
  pin,
  progressBar,
  redDot,
  richText,
  roundButton,
  roundSurface,
  row,
  scrollArea,
  space,
  surface,
  text,
  textOn,
} from '@/widgets/kit';
import { SimpleToggle } from '@/widgets/SimpleToggle';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { VIPLevelToggle } from './VIPLevelToggle';
import { VIPView } from './VIPView';

const WIDTH = 702;
const MEDAL = 120;

function levelToggle(): VIPLevelToggle {
  // `Object.values` below keeps this order for the children, so the tick and the red dot come
  // after both medals. The medal that is not chosen is smaller, 0.86 of 120 or about 103.
  const looks = {
    VIP_v1_btn01: pictureSlot(MEDAL * 0.86),
    VIP_v1_btn02: pictureSlot(MEDAL),
    tag: pin(claimedTick(), { right: 0, bottom: 0 }),
    hongdian: pin(redDot(), { right: space.s, top: space.s }),
  };
  const root = node({ name: 'vipLevel', width: MEDAL, height: MEDAL }, ...Object.values(looks));
  root.with(Toggle, { offNode: looks.VIP_v1_btn01.node, onNode: looks.VIP_v1_btn02.node });
  // The inner call is evaluated first, so the `SimpleToggle` is already on the node when
  // `VIPLevelToggle` receives it as a part.
  return root.addComponent(VIPLevelToggle, { ...looks, toggle: root.addComponent(SimpleToggle) });
}

/**
 * As wide as the divider in `showcase`, which keeps the lines within the bubble of 330.
 */
const privilegeRow = (line: string) => richText(line, { ...text.body, size: 24, width: 280, align: 'left' }).node;

function standing() {
  const vipLevel = label('', textOn('gold', 44));
  const progressLabel = label('', text.overlaySmall);
  // The bar takes the label in, so the view gets both as parts but only the bar is placed in the
  // card.
  const bar = progressBar({ width: 300, height: 32, tone: 'gold' }, progressLabel);
  const tipLabel = label('', { ...text.small, color: colors.ink, width: 200 });
  const medal = column(
    { surface: roundSurface('gold'), width: 116, height: 116 },
    label('VIP', textOn('gold', 22)),
    vipLevel,
  );
  const card = row({ surface: surface.card, width: WIDTH, height: 148, gap: space.m }, medal, bar, tipLabel);
  return { card, parts: { vipLevel, progressLabel, progressBar: bar, tipLabel } };
}

function showcase() {
  const roleIcon = pictureSlot(342, 500);
  const contentCharacterNameLabel = label('', text.overlay);
  const namePlate = row({ surface: surface.darkChip, width: 200, height: 52 }, contentCharacterNameLabel);
  const contentVIPNameLabel = label('', { ...text.heading, color: colors.sunDark });
  // Its length is capped at 350 to leave room for the heading and the divider in the bubble of
  // 470.
  const entitlements = scrollArea({ gap: space.s, longest: 350 });
  const privileges = column(
    { surface: surface.bubble, width: 330, height: 470, gap: space.s, padding: space.m, justify: 'start' },
    row({ gap: space.xs }, picture('icon/crown', 40), contentVIPNameLabel),
    divider(280),
    entitlements,
  );
  const stage = row(
    { gap: space.m },
    node({ width: 342, height: 500 }, roleIcon, pin(namePlate, { bottom: -10 })),
    privileges,
  );
  // The view receives the inner content node, not the scroll area around it.
  const contentRichTextNode = entitlements.content;
  return { stage, parts: { roleIcon, contentCharacterNameLabel, contentVIPNameLabel, contentRichTextNode } };
}

function gift() {
  // The row may grow to the card's width less one large space on each side; `longest` sets that
  // bound.
  const giftScrollView = rewardRow(ITEM_SIZE.normal, { name: true, gap: space.l, longest: WIDTH - 2 * space.l });
  // All three are pinned to the same place at the bottom of the card and start hidden. They would
  // overlap, so no more than one should be active at a time.
  const buttons = {
    btnTopUp: hidden(button('充值', { tone: 'pink' })),
    btnGetGift: hidden(button('领取', { tone: 'gold' })),
    btnGetedGift: hidden(button('已领取')),
  };
  buttons.btnGetedGift.SetGray(true);
  const card = box(
    surface.card,
    { width: WIDTH, height: 336 },
    pin(label('特权礼包', text.heading), { top: space.m }),
    pin(giftScrollView, { top: 76 }),
    ...Object.values(buttons).map((each) => pin(each, { bottom: space.m })),
  );
  return { card, parts: { ...buttons, giftScrollView } };
}

export default prefab(() => {
  // The parts of all three are spread into one object below, where a later key replaces an equal
  // earlier one, so names must stay unique across the builders.
  const [top, middle, bottom] = [standing(), showcase(), gift()];
  const controls = {
    btnHelp: helpButton(),
    btnBack: closeIcon(),
    btnLeft: roundButton('left'),
    btnRight: roundButton('right'),
  };
  const levelScrollView = scrollArea({ direction: 'horizontal', width: 540, height: MEDAL + space.s, gap: space.xs });
  // The group sits on the content node, so toggles placed there belong together and choosing one
  // level releases the other.
  levelScrollView.content.with(ToggleGroup);
  const strip = row({ gap: space.xs }, controls.btnLeft, levelScrollView, controls.btnRight);
  // The background is given before the column, so the cards come after it, and it starts 100 above
  // the page area.
  return page(
    { title: '贵宾特权', close: controls.btnBack, tools: [controls.btnHelp] },
    pin(cdnPicture('vip/VIP_bg', { width: 750, height: 820 }), { top: -100 }),
    pin(column({ justify: 'between' }, top.card, middle.stage, strip, bottom.card), { top: space.m, bottom: space.m }),
  ).with(VIPView, {
    ...controls,
    ...top.parts,
    ...middle.parts,
    ...bottom.parts,
    levelScrollView,
    levelToggle,
    privilegeRow,
  });
});
