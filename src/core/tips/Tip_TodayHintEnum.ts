/** The confirms that the player may silence for the rest of the day. */
export enum Tip_TodayHintEnum {
  /** No "not again today" toggle. */
  None = 'None',
  /** Despite its name: leaving the dress-up view with unsaved changes. */
  QuitGuild = 'QuitGuild',
  FlowerOrderRefresh = 'FlowerOrderRefresh',
  /** Clearing a display table's selling time. */
  NpcOrderTimeUp = 'NpcOrderTimeUp',
  BlackMarketBuy = 'BlackMarketBuy',
  FlowerCultivateSpeedUp = 'FlowerCultivateSpeedUp',
}
