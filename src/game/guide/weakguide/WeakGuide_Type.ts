/** Where a soft hint starts, and so what the `start_key` of its row holds. */
export enum WeakGuide_Type {
  /** Unit keys. */
  MapItem = 1,
  /** Values of `WeakGuideUIKey`. */
  MainUI = 2,
}

/** In place of an alignment: the ring sits on the hinted node itself, moved by x and y. */
export const ON_TARGET = 3;
