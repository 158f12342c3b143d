/*
 * Turns one layer of drawings into the skeleton files for one size. Each piece becomes a slot, and
 * its drawings become parts whose names carry the piece's index, so that two pieces with a 'front'
 * do not clash. The motions are cut down to the bones in use and joined with the times at which
 * drawings change.
 */
import type { AnimationJson, SlotTimelinesJson } from '@/engine/animation/skeleton/format';
import { type Part, skeleton } from '../../art/skeleton';
import { collect, type SkeletonFiles } from '../../pack';
import { MOTIONS } from './motions';
import { BONES, boneChain, type Layer, type Piece } from './rig';

/** How much larger than the rig each size stands, and the pixels of its pictures for one unit of the drawings. */
export const SIZES = { small: { scale: 1, density: 1 }, big: { scale: 2, density: 2.4 } } as const;

const slotName = (index: number) => `piece${index}`;
const partName = (index: number, drawing: string) => `${slotName(index)}_${drawing}`;

function partsOf({ box, front, back, others }: Piece, index: number): Record<string, Part> {
  const drawings = Object.entries({ front, back, ...others });
  // Null, absent and empty drawings give no part, so nothing may refer to them by name later.
  return collect(drawings, ([name, shapes]) => (shapes ? { [partName(index, name)]: { box, shapes } } : {}));
}

function changesOf({ back, changes }: Piece, index: number, animation: string): Record<string, SlotTimelinesJson> {
  // From behind, a piece without `back` keeps its front. Otherwise one step at time 0 switches to
  // the back drawing, or hides the piece if `back` is null, and takes precedence over `changes`.
  const isTurned = animation === 'walk_back' && back !== undefined;
  const steps = isTurned ? [[0, back && 'back'] as const] : changes?.[animation];
  const attachment = steps?.map(([time, drawing]) => ({ time, name: drawing && partName(index, drawing) }));
  return attachment ? { [slotName(index)]: { attachment } } : {};
}

/** The files of one layer, with only the bones that it needs. */
export function layerSkeleton({ pieces }: Layer, size: keyof typeof SIZES): SkeletonFiles {
  const { scale, density } = SIZES[size];
  // The hip is kept even if no piece hangs on it, because its movement gives each animation its
  // full length. Parents are included, since a bone's place depends on them.
  const needed = new Set(['hip', ...pieces.flatMap(({ bone }) => boneChain(bone).map(({ name }) => name))]);
  const animations = collect(Object.entries(MOTIONS), ([name, motion]): Record<string, AnimationJson> => {
    const bones = Object.fromEntries(Object.entries(motion).filter(([bone]) => needed.has(bone)));
    return { [name]: { bones, slots: collect(pieces, (piece, index) => changesOf(piece, index, name)) } };
  });
  return skeleton({
    density,
    animations,
    parts: collect(pieces, partsOf),
    bones: BONES.filter(({ name }) => needed.has(name)).map((bone) =>
      bone.name === 'root' ? { ...bone, scaleX: scale, scaleY: scale } : bone,
    ),
    slots: pieces.map((piece, index) => ({
      name: slotName(index),
      bone: piece.bone,
      attachment: piece.front ? partName(index, 'front') : undefined,
      alternatives: Object.keys(partsOf(piece, index)),
    })),
  });
}
