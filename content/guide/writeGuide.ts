import { GuideStepWaitType } from '@/game/guide/GuideStepWaitType';
import { type GuideFile, GuideReadyAction, type GuideStep } from '@/game/guide/tutorial/GuideFile';
import { colors } from '@/ui/kit/theme';
import type { Cell } from '../art/iso';
import { DEFAULT_UNITS, type DefaultUnitId, FOOTPRINTS } from '../map/layout';

type Step = Omit<GuideStep, 'sIndex'> & { readonly unitKey?: string };

export interface GuideSource {
  readonly file: GuideFile;
  /** The cells of the guide's row that say what happens before the first step. */
  readonly ready: { ready_action_type: GuideReadyAction; ready_action_params?: number[][] };
  /** The map unit of the first step, if it has one. */
  readonly unitKey: string | undefined;
  /** The catch ids of all its steps that are taps on map units, by unit. */
  readonly unitCatches: Readonly<Record<string, readonly string[]>>;
}

const ZOOM = 1000;
/** The bubble moves from here by itself when it would cover the highlight. */
const BUBBLE_HEIGHT = -330;
/** For a step that talks about something in the lower half of the screen. */
export const HIGH_UP = 450;

/** `[words]` are stressed. */
function step(say: string, clickRestrict: boolean, pos = BUBBLE_HEIGHT): Step {
  const stressed = say.replace(/\[(.+?)\]/g, `<color=${colors.petalDark}>$1</color>`);
  return {
    clickRestrict,
    mask: { x: 0, y: 0, a: 0, follow: true, nohand: !clickRestrict },
    talk: { pos, say: stressed },
  };
}

/** The player must tap the node that a screen has registered for this step. */
export const tap = (say: string, pos?: number): Step => step(say, true, pos);

/** A tap anywhere moves on. If a node is registered for this step, it gets a ring. */
export const tell = (say: string, pos?: number): Step => step(say, false, pos);

/** Leaves the player time for what the step before has brought about, until it grows dark around the highlight. */
export const afterALook = ({ mask, ...next }: Step): Step => ({ ...next, mask: mask && { ...mask, delay: 1.5 } });

/** A step that waits until the next map has been entered. */
export const onArrival = (next: Step): Step => ({ ...next, stepWait: GuideStepWaitType.Wait_Scene_Open });

/** The player must tap the unit. For a first step the camera flies to it; for any other it must be in sight. */
export const tapUnit = (unit: DefaultUnitId, say: string, index = 1): Step => ({
  ...tap(say),
  unitKey: `${unit}#${index}`,
});

/** The camera's cell and zoom for looking at a unit in its default place. */
export function cameraOn(unitKey: string): [x: number, y: number, zoom: number] {
  const unit = DEFAULT_UNITS.find(({ id, index }) => `${id}#${index}` === unitKey);
  if (!unit) throw new Error(`the shop has no unit ${unitKey}`);
  const { width, depth } = FOOTPRINTS[unit.id];
  const middle: Cell = { x: unit.pos.x + Math.floor(width / 2), y: unit.pos.y + Math.floor(depth / 2) };
  return [middle.x, middle.y, ZOOM];
}

export function guide(id: number, ...steps: readonly Step[]): GuideSource {
  const unitKey = steps[0]?.unitKey;
  return {
    file: { id, skip: true, steps: steps.map(({ unitKey: _, ...rest }, index) => ({ sIndex: index + 1, ...rest })) },
    ready: unitKey
      ? { ready_action_type: GuideReadyAction.MoveCamera, ready_action_params: [cameraOn(unitKey)] }
      : { ready_action_type: GuideReadyAction.None },
    unitKey,
    unitCatches: Object.fromEntries(
      steps.flatMap((each, index) => (each.unitKey ? [[each.unitKey, [`${id}|${index + 1}`]]] : [])),
    ),
  };
}
