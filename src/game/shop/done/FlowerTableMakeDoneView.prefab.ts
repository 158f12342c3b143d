/*
 * Lays out the presentation of a finished arrangement in two groups: the stage, visible from the
 * start, and the result under doneNode, hidden until the view reveals it. The nodes are kept in
 * records, so one set of names serves both as children and as the parts of
 * FlowerTableMakeDoneView.
 */
import { InputBlocker, node, prefab } from '@/engine';
import { arrangementPicture } from '@/game/flowers/pictures/FlowerArt_ClothItem.prefab';
import { shareButton, sharePanel } from '@/game/flowers/share/SharePanel.prefab';
import {
  at,
  backdrop,
  button,
  column,
  dimmer,
  fullScreen,
  hidden,
  label,
  paragraph,
  progressBar,
  row,
  space,
  surface,
  text,
} from '@/widgets/kit';
import { FlowerTableMakeDoneView } from './FlowerTableMakeDoneView';

const TITLE_Y = 480;
const PICTURE_Y = 140;
const CARD_Y = -130;

export default prefab(() => {
  // An empty node that the view fills with an animation at run time. Without an argument it sits
  // at the picture's height, so that the effect meets the arrangement.
  const holder = (y = PICTURE_Y) => node({ y });
  // The order of these entries is the order of the children, with bgAnimNode before clothItem and
  // the flower and jiandao animations after it.
  const stage = {
    bgAnimNode: holder(),
    zjAnimNode: holder(TITLE_Y),
    clothItem: at(arrangementPicture(480, { fade: true, tip: false }), 0, PICTURE_Y),
    flowerAnimNode: holder(),
    jiandaoAnimNode: holder(),
    progressBar: at(
      progressBar({ width: 460, height: 40, tone: 'pink' }, label('插花中...', text.overlaySmall)),
      0,
      CARD_Y - 60,
    ),
  };
  const texts = {
    txtName: label('', { ...text.heading, size: 38 }),
    txtNum: label('', { ...text.accent, size: 38 }),
    txtDes: paragraph('', 612, { ...text.small, align: 'center' }),
  };
  const buttons = {
    btnSell: button('前往摆台', { tone: 'gold', width: 196 }),
    btnMake: button('继续插花', { tone: 'pink', width: 196 }),
    btnClick: button('确定', { width: 196 }),
  };
  // Anchored at its top edge, so a longer description makes the card grow downwards.
  const card = column(
    { surface: surface.panel, gap: space.m, padding: space.l, anchorY: 1, y: CARD_Y },
    row({ gap: space.s }, texts.txtName, texts.txtNum),
    texts.txtDes,
    row({ gap: space.s }, ...Object.values(buttons)),
  ).with(InputBlocker);
  const btnShare = at(shareButton(), 280, CARD_Y + 80);
  const fxContent = at(sharePanel(), 280, CARD_Y + 210);
  const doneNode = hidden(node({}, at(label('插花完成', text.title), 0, TITLE_Y + 12), card, fxContent, btnShare));
  // Dimmed twice: the table behind shows the same arrangement.
  return fullScreen(dimmer(), backdrop(), ...Object.values(stage), doneNode).with(FlowerTableMakeDoneView, {
    ...stage,
    ...texts,
    ...buttons,
    doneNode,
    btnShare,
    fxContent,
  });
});
