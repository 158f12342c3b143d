export enum MainUIShowState {
  mainUI = 1,
  /** A field is selected or something is being dragged onto the map: corner bars, menu and chat are hidden. */
  Plant_Operation_View = 3,
  /** The same parts are hidden while the newcomer script runs. */
  RookieGuideRuning = 4,
}

/** The building that a build button stands for. */
export enum MapBuildID {
  None = 0,
  Cultivate = 1,
  FlowerOrder = 2,
}
