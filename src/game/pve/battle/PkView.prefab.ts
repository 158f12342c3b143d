/*
 * Builds the node tree of the battle view, with the preparation and the show as two full-screen
 * layers over one backdrop. Helpers make the pieces that come in pairs, such as side boxes,
 * inspire buttons and power bars, and hand their inner nodes to a component as its parts. Labels
 * start empty and places for figures start bare; the components fill them when a battle is known.
 * PkView receives both layers and decides which one is active.
 */
import { InputBlocker, type NodeProps, node, prefab } from '@/engine';
import { guideCatch } from '@/game/guide/guideCatch';
import { itemCell } from '@/game/items/Prop_TotalItem.prefab';
import { CloseButton } from '@/widgets/CloseButton';
import {
  at,
  box,
  button,
  buttonFace,
  closeIcon,
  column,
  fill,
  fullScreen,
  hidden,
  label,
  picture,
  pin,
  progressBar,
  row,
  space,
  surface,
  type Tone,
  tappable,
  text,
  textOn,
  underlay,
} from '@/widgets/kit';
import { uiSpineUrls } from '@/widgets/SimpleAnim';
import type { SimpleSpine } from '@/widgets/SimpleSpine';
import { simpleSpine } from '@/widgets/SimpleSpine.prefab';
import type { UIView_cdn_res } from '@/widgets/UIView_cdn_res';
import { cdnPicture } from '@/widgets/UIView_cdn_res.prefab';
import { PVE_GUIDE, PveGuideStep } from '../pveGuide';
import { PkBlood } from './PkBlood';
import { PkBuffBtn } from './PkBuffBtn';
import { PkFight1 } from './PkFight1';
import { PkFight2 } from './PkFight2';
import { PkUserInfoBox } from './PkUserInfoBox';
import { PkView } from './PkView';

/**
 * Two banners side by side make up the 750 of the backdrop's width.
 */
const BANNER = { width: 375, height: 760 } as const;
const GLOW = 460;
/**
 * The figures stop 215 from the middle and start 560 from it, beyond the 375 of half the backdrop.
 */
const STAGE = { x: 215, y: -250, offstage: 560 } as const;

/** Loads at once, so as to be there when its moment comes. */
function effect(name: string, props: NodeProps = {}): SimpleSpine {
  const spine = simpleSpine(props);
  spine.do_loadRemoteSpine(uiSpineUrls(name));
  // Stays hidden until playThenIdle or playBackground activates its node.
  return hidden(spine);
}

/** Its origin is at the edge of the screen from which it slides in. */
function sideBox(banner: UIView_cdn_res, tone: Tone, inwards: 1 | -1): PkUserInfoBox {
  const namelabel = label('', { ...textOn(tone, 34), width: 280 });
  const powerlabel = label('', { ...text.heading, width: 130, align: 'right' });
  const bufflabel = label('', { ...text.accent, width: 130, align: 'right' });
  const line = (caption: string, value: typeof powerlabel) =>
    row({ justify: 'between', width: 266 }, label(caption, text.small), value);
  const figures = column(
    { surface: surface.card, padding: space.s, gap: space.xs, y: -240 },
    line('总魅力值:', powerlabel),
    line('鼓舞:', bufflabel),
  );
  // Empty until PkUserInfoBox puts the figure in.
  const roleContent = node({ y: 50 });
  // Half a banner inwards from the origin. When the player's box rests at -375, its face is
  // centred on -187.5; the opponent's mirrors it at 187.5.
  const face = node({ x: (inwards * BANNER.width) / 2, y: 100 }, banner, roleContent, at(namelabel, 0, 326), figures);
  return node({}, face).addComponent(PkUserInfoBox, { namelabel, powerlabel, bufflabel, roleContent });
}

/**
 * The cell shows the price and the button takes the press. PkFight1 reaches both through the
 * component on the card.
 */
function inspireButton(caption: string, tone: Tone): PkBuffBtn {
  const prop = itemCell(76);
  const btn = button(caption, { tone, width: 210 });
  const card = row({ surface: surface.card, padding: space.s, gap: space.s }, prop, btn);
  return card.addComponent(PkBuffBtn, { btn, prop });
}

function preparation(): PkFight1 {
  // The first box is the player's and faces inwards from the left, the second the opponent's from
  // the right. This must agree with the signs of the start and target places in PkFight1.
  const info1Box = sideBox(cdnPicture('pk/hhsxy_dj_bg_hongse', BANNER), 'pink', 1);
  const info2Box = sideBox(cdnPicture('pk/hsxy_dj_bg_lanse', BANNER), 'blue', -1);
  const bganim = effect('pk_petals');
  const buff1btn = inspireButton('钻石加成', 'blue');
  const buff2btn = inspireButton('道具鼓舞', 'pink');
  // Names the same guide and step that PkFight1 reports after a currency inspire. The item inspire
  // has no step and so gets no catch.
  guideCatch(buff1btn.btn, `${PVE_GUIDE}|${PveGuideStep.Inspire}`);
  const startanim = effect('pk_start', { name: 'startBtn', width: 320, height: 96, y: -545 });
  // The face is a child of the effect's node, so hiding the effect hides the whole button, as
  // reset relies on.
  startanim.node.add(buttonFace('开始比拼', { tone: 'gold', size: 'large' }).node);
  const startBtn = guideCatch(tappable(startanim), `${PVE_GUIDE}|${PveGuideStep.Start}`);
  const versus = at(cdnPicture('pk/hsxy_dj_bg_fg', 170), 0, 190);
  const inspires = row({ gap: space.m, y: -390 }, buff1btn, buff2btn);
  const parts = { info1Box, info2Box, startanim, startBtn, bganim, buff1btn, buff2btn };
  return fullScreen(info1Box, info2Box, bganim, versus, startanim, inspires).addComponent(PkFight1, parts);
}

function powerBar(tone: Tone): PkBlood {
  const bloodlabel = label('', { ...text.overlay, width: 260 });
  const progress = progressBar({ width: 290, height: 44, tone }, bloodlabel);
  return box(surface.disc, { width: 306, height: 60 }, progress).addComponent(PkBlood, { bloodlabel, progress });
}

function show(): PkFight2 {
  // Bare markers at one height, which keeps the walk level. The scale of the two contents also
  // applies to the figures, since these become their children.
  const place = (x: number, scale = 1) => node({ x, y: STAGE.y, scale });
  // Serves twice, as the parts of PkFight2 and as the children of its layer, so an entry must be
  // something that can be placed on the screen.
  const parts = {
    cai1: at(cdnPicture('pk/hhsxy_dj_bg_hongse_gj', GLOW).node, -STAGE.x, -70),
    cai2: at(cdnPicture('pk/hhsxy_dj_bg_lanse_gj', GLOW).node, STAGE.x, -70),
    user1start: place(-STAGE.offstage),
    user2start: place(STAGE.offstage),
    user1content: place(-STAGE.x, 0.85),
    user2content: place(STAGE.x, 0.85),
    blood1: at(powerBar('pink'), -208, 400),
    blood2: at(powerBar('blue'), 208, 400),
    midO: at(cdnPicture('pk/hsxy_dj_bg_fg', 170).node, 0, 400),
    paanim: effect('pk_clash', { y: -30 }),
    wuyu: hidden(picture('art/pve/cloud', 220, 180, { fill: { kind: 'horizontal', start: 1, range: 1 } })),
    skipBtn: pin(button('跳过', { tone: 'wood', size: 'small' }), { right: space.l, bottom: space.xl }),
  };
  // Object.values follows the order in which the parts are written, so moving an entry above also
  // moves it among the children.
  return fullScreen(...Object.values(parts)).addComponent(PkFight2, parts);
}

export default prefab(() => {
  // Both layers are built at once; PkView switches them off on entering and shows them in turn.
  const fight1 = preparation();
  const fight2 = show();
  const closeBtn = pin(closeIcon(), { top: space.m, right: space.m });
  // Closing is the business of this component. PkView is given the button only to hide it during
  // the show.
  closeBtn.node.addComponent(CloseButton, {});
  const stage = fill(cdnPicture('pk/bg_fight', 750, { fit: 'cover' }));
  return fullScreen(underlay(), stage, fight1, fight2, closeBtn)
    .with(InputBlocker)
    .with(PkView, { fight1, fight2, closeBtn });
});
