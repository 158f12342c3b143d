/*
 * Builds the node tree of the tutorial mask and hands its parts to ActionMaskView, which arranges
 * them for each request. Both highlights, the talk bubble, the reconnect hint and the two pass
 * buttons start hidden. The order of the children matters, because later ones lie over earlier
 * ones: the block covers the highlights and the bubble, while the skip and next buttons stay above
 * it.
 */
import { Mask, node, prefab } from '@/engine';
import { standingAvatar } from '@/game/characters/avatar/RoleAnim.prefab';
import {
  at,
  box,
  button,
  colors,
  fill,
  fullScreen,
  hidden,
  label,
  picture,
  pin,
  richText,
  row,
  space,
  surface,
  tappable,
  text,
} from '@/widgets/kit';
import { ActionTouch_PassCatch } from '../catch/ActionTouch_PassCatch';
import { ActionPassCatchType } from '../catch/catchIds';
import { Action_GuideTalk } from './Action_GuideTalk';
import { Action_MaskRect } from './Action_MaskRect';
import { Action_MaskTouchCatch } from './Action_MaskTouchCatch';
import { Action_NormalRect } from './Action_NormalRect';
import { ActionMask_Arrow } from './ActionMask_Arrow';
import { ActionMaskView } from './ActionMaskView';
import { BEYOND_SCREEN, HIGHLIGHT_RADIUS, highlightRing, pointingHand } from './highlight.prefab';

/**
 * The height enters the bubble's way of avoiding a highlight: beside one 150 high, the centres
 * must be (150 + 196) / 2 + 130 = 303 apart.
 */
export const TALK_BUBBLE_SIZE = { width: 700, height: 196 };

export function hole(): Action_MaskRect {
  // It moves with the hole, so it must be far larger than the screen: on a 750 wide screen, a hole
  // at one side is 750 from the other, and the layer reaches 800.
  const dark = box({ fill: colors.shade }, BEYOND_SCREEN).addComponent(Action_MaskTouchCatch);
  // The inverted mask shows the dark layer only outside this node, which fills the highlight; a
  // highlight of size zero therefore leaves no hole.
  const cutOut = fill(node({}, dark)).with(Mask, { inverted: true, radius: HIGHLIGHT_RADIUS });
  const hand = pointingHand();
  // The picture sits 130 above the node that turns, so turning swings it around the hole: arrow
  // value 3 gives 180 degrees, below the hole and pointing up.
  const arrow = node({}, at(picture('icon/down-arrow', 72), 0, 130)).addComponent(ActionMask_Arrow);
  // Kept apart from the component's own node, so that it can be switched off while lateUpdate goes
  // on looking for the target.
  const marker = fill(node({ name: 'guideHole' }, highlightRing(), arrow, hand));
  return hidden(node({}, cutOut, marker)).addComponent(Action_MaskRect, { marker, dark, hand, arrow });
}

function ring(): Action_NormalRect {
  const hand = pointingHand();
  const marker = fill(node({ name: 'guideRing' }, highlightRing(), hand));
  return hidden(node({}, marker)).addComponent(Action_NormalRect, { marker, hand });
}

function talkBubble() {
  const richtext = richText('', { size: 30, width: 460, overflow: 'wrap', align: 'left' });
  const figure = at(standingAvatar(310), -244, -84);
  figure.SetDirIsRight(true);
  // The view switches this hint separately, since a restricted step can show the bubble but needs
  // a tap on its target.
  const continueHint = pin(label('点击任意处继续', text.tiny), { right: space.l, bottom: space.s });
  const bubble = box(surface.panel, TALK_BUBBLE_SIZE, at(richtext, 86, 8), figure, continueHint);
  const guidetalk = hidden(bubble).addComponent(Action_GuideTalk, { richtext, figure });
  return { guidetalk, continueHint: continueHint.node };
}

function passButton(caption: string, passType: ActionPassCatchType, right: number) {
  const pass = hidden(pin(button(caption, { size: 'small', tone: 'wood' }), { top: space.l, right }));
  pass.node.addComponent(ActionTouch_PassCatch, { passType });
  return pass;
}

export default prefab(() => {
  // A press scale of 1 keeps the full-screen button from changing size under a finger.
  const stopRect = tappable(fill(node({ name: 'screenBlock' })), { pressScale: 1 });
  const maskRect = hole();
  const normalRect = ring();
  const { guidetalk, continueHint } = talkBubble();
  const reconnectHint = row(
    { surface: surface.darkChip, gap: space.s, padding: { x: space.l, y: space.m } },
    picture('icon/hourglass-not-done', 44),
    label('正在重新连接…', text.overlay),
  );
  const skipBtn = passButton('跳过', ActionPassCatchType.Skip, space.m);
  const nextBtn = passButton('下一步', ActionPassCatchType.NextStep, 200);
  return fullScreen(maskRect, normalRect, guidetalk, hidden(reconnectHint), stopRect, skipBtn, nextBtn)
    .set({ name: 'ActionMask' })
    .with(ActionMaskView, { stopRect, maskRect, normalRect, guidetalk, continueHint, reconnectHint, skipBtn, nextBtn });
});
