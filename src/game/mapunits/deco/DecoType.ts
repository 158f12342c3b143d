/** A decoration's surface and facing. */
export enum DecoType {
  /** The floor. */
  Di = 0,
  /** The first wall. */
  Qiang1 = 1,
  /** The second wall, where the picture is mirrored. */
  Qiang2 = 2,
  /** The floor, mirrored. */
  mDi = 3,
}
