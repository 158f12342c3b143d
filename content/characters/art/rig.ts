import type { BoneJson } from '@/engine/animation/skeleton/format';
import { darken } from '../../art/palette';
import { type Box, group, type Paint, type Shapes } from '../../art/svg';

/** Falling water and seeds ride on these. */
export const SPECKS = ['speck1', 'speck2', 'speck3'] as const;

/** The one rig of every layer: a figure 250 units tall that stands on the origin and looks to the right. */
export const BONES = [
  { name: 'root' },
  { name: 'hip', parent: 'root', y: 62 },
  { name: 'legL', parent: 'hip', x: -13 },
  { name: 'legR', parent: 'hip', x: 13 },
  { name: 'body', parent: 'hip' },
  { name: 'armL', parent: 'body', x: -22, y: 50, rotation: -20 },
  { name: 'armR', parent: 'body', x: 22, y: 50, rotation: 20 },
  { name: 'hand', parent: 'armR', y: -44, rotation: -20 },
  { name: 'head', parent: 'body', y: 58 },
  { name: 'hair', parent: 'head', y: 56 },
  ...SPECKS.map((name) => ({ name, parent: 'root' })),
] as const satisfies readonly BoneJson[];

export type Bone = (typeof BONES)[number]['name'];

/** The drawing order of the layers. */
export const Depth = {
  behind: 5,
  backHair: 10,
  body: 20,
  shoes: 30,
  bottom: 40,
  top: 50,
  head: 60,
  hair: 70,
  /** What is worn on the back, seen from behind. */
  onBack: 75,
  face: 80,
  hat: 90,
  bag: 100,
  kettle: 110,
} as const;

/** A drawing on a bone. */
export interface Piece {
  readonly bone: Bone;
  readonly box: Box;
  /** Absent for what is only seen from behind, or only during some animation. */
  readonly front?: Shapes;
  /** The front by default; null hides the piece from behind. */
  readonly back?: Shapes | null;
  /** Other drawings, and by animation the times at which they come on; null hides the piece. */
  readonly others?: Readonly<Record<string, Shapes>>;
  readonly changes?: Readonly<Record<string, readonly (readonly [time: number, drawing: string | null])[]>>;
}

/** One skeleton of a cloth. */
export interface Layer {
  readonly depth: number;
  readonly pieces: readonly Piece[];
}

export function box(x: number, y: number, width: number, height: number): Box {
  return { x, y, width, height };
}

/** A fill with a soft edge of its own hue. */
export function inked(color: string): Paint {
  return { fill: color, stroke: darken(color, 0.32), strokeWidth: 2.2 };
}

export function onBoth(limb: 'arm' | 'leg', area: Box, front: Shapes): Piece[] {
  return [
    { bone: `${limb}L`, box: area, front },
    { bone: `${limb}R`, box: area, front },
  ];
}

export function boneChain(name: string | undefined): BoneJson[] {
  const bone: BoneJson | undefined = BONES.find((each) => each.name === name);
  return bone ? [bone, ...boneChain(bone.parent)] : [];
}

/** The layers as one still drawing, with the origin between the feet. */
export function still(layers: readonly Layer[]): Shapes {
  const placed = ({ bone, front = '' }: Piece) =>
    boneChain(bone).reduce<Shapes>(
      (inner, { x, y = 0, rotation = 0 }) => group({ x, y: -y, rotate: -rotation }, inner),
      front,
    );
  return [...layers].sort((a, b) => a.depth - b.depth).map(({ pieces }) => pieces.map(placed));
}
