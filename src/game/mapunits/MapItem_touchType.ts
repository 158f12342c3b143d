/** How a unit was pressed. */
export enum MapItem_touchType {
  click = 1,
  longPress = 2,
}
