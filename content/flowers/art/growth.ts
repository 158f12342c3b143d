/*
 * Turns a flower's look into an animated skeleton that grows from bare earth through sprout and
 * buds to full bloom. The habit picks the stalks, the stalks and foot leaves become limbs, and
 * from that one list come the bones, the slots and the timelines, so their names agree. A `Stage`
 * gives the scale of each role; growth clips move between stages and idle clips hold one while the
 * plant sways. A growth clip ends on the stage that the next idle clip holds, so clips can follow
 * each other without a jump.
 */
import type { AnimationJson, BoneJson, BoneTimelinesJson, VectorKeyJson } from '@/engine/animation/skeleton/format';
import { PALETTE } from '../../art/palette';
import { EASE, OVERSHOOT, part, type SlotSource, skeleton, swing } from '../../art/skeleton';
import { group, round, sparkle } from '../../art/svg';
import type { SkeletonFiles } from '../../pack';
import type { Flower } from '../catalogue';
import { LOOKS, type Look } from './looks';
import { budHead, FOOT_LEAVES, head, LEAF_NARROWING, mound, STALKS, type Stalk, sprout, stem } from './plant';

/** The small plant stands on a field, and is drawn denser because the map can be zoomed. */
const SIZES = { big: { scale: 1, density: 1 }, small: { scale: 0.28, density: 0.5 } } as const;
export type PlantSize = keyof typeof SIZES;

/** Blossoms and leaves are drawn this much enlarged, so that their bones never stretch the picture. */
const DETAIL = 2;

/**
 * The role picks a limb's scale in a stage and its sway. With the index it also forms the bone's
 * name, so the pair must be unique.
 */
type Role = 'sprout' | 'leaf' | 'stalk' | 'bud' | 'blossom' | 'glint';
/** The scale of each kind of bone. */
type Stage = Readonly<Record<Role, number>>;

/**
 * Buds keep scale 1 here because they hang on stalks of scale 0, which hide them. When the stalks
 * grow, the buds come up with them and need no growth of their own.
 */
const SEED: Stage = { sprout: 0, leaf: 0, stalk: 0, bud: 1, blossom: 0, glint: 0 };
const SPROUTED: Stage = { ...SEED, sprout: 1 };
const BUDDING: Stage = { ...SEED, leaf: 0.8, stalk: 0.68 };
/**
 * Sets the sprout and the buds to 0 as the blossoms open. Glints stay at 0 even here, since
 * `twinkle` alone shows them.
 */
const RIPE: Stage = { sprout: 0, leaf: 1, stalk: 1, bud: 0, blossom: 1, glint: 0 };

const STEP_SECONDS = 0.55;
/** Bones of one kind start this far apart, so that a plant opens flower by flower. */
const STAGGER_SECONDS = 0.07;
const IDLE_SECONDS = 3.2;
const SWAY_DEGREES: Readonly<Record<Role, number>> = { sprout: 7, leaf: 2.5, stalk: 3, bud: 5, blossom: 4, glint: 0 };
const GLINTS = [
  { x: -130, y: 330 },
  { x: 140, y: 350 },
  { x: 175, y: 110 },
];

/**
 * `bone` is the set-up pose and `partName` the drawing it carries. Limbs of one role can share a
 * drawing, but stalks differ in length and have one each.
 */
interface Limb {
  readonly role: Role;
  readonly index: number;
  readonly bone: BoneJson;
  readonly partName: string;
}

function limb(role: Role, index: number, placement: Omit<BoneJson, 'name'>, partName: string = role): Limb {
  return { role, index, partName, bone: { name: `${role}${index}`, parent: 'plant', ...placement } };
}

/** Back to front, which also puts every stalk before the bones on its tip. */
function limbsOf(stalks: readonly Stalk[]): Limb[] {
  // A head sits at the tip of its stalk and turns back by half the lean. With a lean of 20 the
  // stalk turns by -20 and the head by 10, so the flower ends up tilted by 10. Dividing by
  // `DETAIL` undoes the enlarged drawing.
  const onTips = (role: Role) =>
    stalks.map(({ lean, length, blossomScale }, index) => {
      const scale = blossomScale / DETAIL;
      return limb(role, index, {
        parent: `stalk${index}`,
        y: length,
        rotation: lean / 2,
        scaleX: scale,
        scaleY: scale,
      });
    });
  return [
    limb('sprout', 0, {}),
    ...stalks.map(({ lean }, index) => limb('stalk', index, { rotation: -lean }, `stalk${index}`)),
    ...FOOT_LEAVES.map(({ lean, scale }, index) =>
      limb('leaf', index, {
        rotation: -lean,
        scaleX: round((scale * LEAF_NARROWING) / DETAIL),
        scaleY: scale / DETAIL,
      }),
    ),
    ...onTips('bud'),
    ...onTips('blossom'),
    ...GLINTS.map((place, index) => limb('glint', index, place)),
  ];
}

/**
 * The keys must match the `partName` of the limbs, as the slots look up their drawings by them.
 */
function partsOf(look: Look, stalks: readonly Stalk[]) {
  const stems = stalks.map((stalk, index) => {
    // The box grows with the stalk and leaves 16 above the tip and 6 below the foot for the
    // stroke.
    const drawing = part(-76, -stalk.length - 16, 152, stalk.length + 22, stem(look, stalk));
    return [`stalk${index}`, drawing] as const;
  });
  return {
    ...Object.fromEntries(stems),
    mound: part(-76, -20, 152, 46, mound()),
    sprout: part(-84, -134, 168, 142, sprout(look)),
    leaf: part(-84, -276, 168, 284, group({ scale: DETAIL }, look.leaf)),
    bud: part(-54, -126, 108, 136, group({ scale: DETAIL }, budHead(look))),
    blossom: part(-118, -206, 236, 232, group({ scale: DETAIL }, head(look))),
    glint: part(-24, -24, 48, 48, sparkle(0, 0, 23, PALETTE.yellow), sparkle(0, 0, 12)),
  };
}

function scaleKey(time: number, scale: number, curve?: readonly number[]): VectorKeyJson {
  return { time: round(time), x: scale, y: scale, curve };
}

function clipOf(limbs: readonly Limb[], timelinesOf: (limb: Limb) => BoneTimelinesJson): AnimationJson {
  return { bones: Object.fromEntries(limbs.map((each) => [each.bone.name, timelinesOf(each)])) };
}

function growing(limbs: readonly Limb[], ...stages: Stage[]): AnimationJson {
  // Keys lie 0.55 seconds apart, later limbs starting 0.07 later: from sprout to buds, leaf 1 has
  // scale 0 at 0.07 and 0.8 at 0.62. A key's curve shapes the way to the next key, so the next
  // stage decides it. Growing limbs overshoot, while shrinking ones ease, since passing zero would
  // flip the drawing. The last key has no successor and falls back to `EASE`.
  return clipOf(limbs, ({ role, index }) => {
    const keys = stages.map((stage, step) => {
      const grows = (stages[step + 1]?.[role] ?? 0) > stage[role];
      return scaleKey(step * STEP_SECONDS + index * STAGGER_SECONDS, stage[role], grows ? OVERSHOOT : EASE);
    });
    // Until its first key a bone would show the set-up pose, which is the full-grown plant.
    return { scale: index === 0 ? keys : [{ ...keys[0], time: 0 }, ...keys] };
  });
}

/**
 * Glints flash one after another, a second apart. Index 2 starts at 2.2 and is gone at 3.1, just
 * inside the idle time of 3.2; a fourth glint would need a longer clip.
 */
function twinkle(index: number): VectorKeyJson[] {
  const start = 0.2 + index;
  return [scaleKey(0, 0), scaleKey(start, 0, EASE), scaleKey(start + 0.4, 1, EASE), scaleKey(start + 0.9, 0)];
}

function idling(limbs: readonly Limb[], stage: Stage): AnimationJson {
  return clipOf(limbs, ({ role, index }) => {
    // Compares by identity, so a copy of `RIPE` with the same numbers would leave the glints dark.
    if (role === 'glint' && stage === RIPE) return { scale: twinkle(index) };
    // One key is enough to hold the stage; without it the bone would show its full-grown set-up
    // scale. Limbs at 0 are invisible and get no sway.
    const scale = [scaleKey(0, stage[role])];
    if (stage[role] === 0) return { scale };
    // Odd limbs swing the other way and less far, so leaves move by 2.5 and -1.5 degrees and the
    // plant doesn't tilt as one piece.
    return { scale, rotate: swing(SWAY_DEGREES[role] * (index % 2 ? -0.6 : 1), IDLE_SECONDS) };
  });
}

/** Stage A is a sprout that waits for water, B carries buds and C is in bloom. The origin is the plant's foot. */
export function growthSkeleton({ key }: Flower, size: PlantSize): SkeletonFiles {
  const look = LOOKS[key];
  const stalks = STALKS[look.habit];
  const limbs = limbsOf(stalks);
  const { scale, density } = SIZES[size];
  const slots = limbs.map(
    ({ bone, partName }): SlotSource => ({ name: bone.name, bone: bone.name, attachment: partName }),
  );
  // The earth goes in right after the last leaf. It covers the feet of sprout, stalks and leaves,
  // while buds, blossoms and glints stay in front. This relies on the order in `limbsOf`.
  const behindMound = limbs.map(({ role }) => role).lastIndexOf('leaf') + 1;
  slots.splice(behindMound, 0, { name: 'mound', bone: 'plant', attachment: 'mound' });
  return skeleton({
    density,
    parts: partsOf(look, stalks),
    bones: [
      { name: 'root' },
      { name: 'plant', parent: 'root', scaleX: scale, scaleY: scale },
      ...limbs.map(({ bone }) => bone),
    ],
    slots,
    animations: {
      A0_A: growing(limbs, SEED, SPROUTED),
      A_A_idle: idling(limbs, SPROUTED),
      A_B: growing(limbs, SPROUTED, BUDDING),
      B_B_idle: idling(limbs, BUDDING),
      B_C: growing(limbs, BUDDING, RIPE),
      C_C_idle: idling(limbs, RIPE),
      A_B_C: growing(limbs, SPROUTED, BUDDING, RIPE),
    },
  });
}
