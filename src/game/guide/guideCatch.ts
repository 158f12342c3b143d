import { type Child, nodeOf } from '@/engine';
import { ActionTouch_CatchItem } from './tutorial/catch/ActionTouch_CatchItem';
import type { CatchId } from './tutorial/catch/catchIds';
import { WeakGuide_Catch, type WeakGuideUIKey } from './weakguide/WeakGuide_Catch';
import { WeakGuide_StepCatch } from './weakguide/WeakGuide_StepCatch';

// Prefab modifiers. Each hands back what it was given, and goes on the very node that takes the touch.

/** Makes a node the catch node of tutorial steps: `guideCatch(button('制作'), '100501|7')`. */
export function guideCatch<C extends Child>(child: C, ...params: readonly CatchId[]): C {
  nodeOf(child).addComponent(ActionTouch_CatchItem, { params });
  return child;
}

/** Makes a main-screen control an entrance of soft hints. */
export function hintEntrance<C extends Child>(child: C, key: WeakGuideUIKey): C {
  nodeOf(child).addComponent(WeakGuide_Catch, { Weak_UI: key });
  return child;
}

/** Makes a control the one that a soft hint points at inside its view. */
export function hintStep<C extends Child>(child: C): C {
  nodeOf(child).addComponent(WeakGuide_StepCatch);
  return child;
}
