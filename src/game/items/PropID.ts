/** The props that the code names. */
export enum PropID {
  Home_Plant_SpeedUp = 13020001,
  /** Its count is the progress of the flower-order milestones. */
  FlowerOrder_Progress = 13500001,
}
