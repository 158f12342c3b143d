/** The stories. A main task names one in its `storyid`; a task that starts a guide should have none. */
export const Story = {
  Arrival: 10001,
  Greenhouse: 10002,
  Opening: 10003,
  FirstHarvest: 10004,
  FirstSale: 10005,
  FirstOrder: 10006,
  /** Ends in a choice. */
  FirstCustomer: 10007,
  FirstEmployee: 10008,
  ShopUpgraded: 10009,
} as const;

/**
 * The forced guides. The player cannot leave one, and may have done anything before it. So the main task that starts it
 * (see ../mainui/mainChain) must itself pay what is noted here, and open the feature, which the guide then finds untouched.
 */
export const Guide = {
  /** Started by the newcomer script. */
  Cultivate: 100201,
  /** The seeds and gold for the starter flower's second level, and the starter vase. */
  Book: 100301,
  /** The flowers for the first two orders on the board. */
  Orders: 100401,
  /** The starter vase and the flowers of the starter arrangement. */
  Arrange: 100501,
  /** An arrangement, and nothing on the first display table. */
  Sell: 100601,
  /** A waiting customer, and the arrangements that they ask for. */
  Customer: 100701,
  /** The price of the first field for sale. */
  BuyField: 100901,
  /** The daily task 1001 first in the list and ready to claim. */
  Tasks: 101001,
  /** A request from a neighbour, which the stand-in sends. */
  FriendRequest: 101201,
  /** A first friend who can be liked and stolen from; the stand-in sees to that too. */
  FriendVisit: 101202,
  /** A piece of clothing for the wardrobe's second tab. */
  Wardrobe: 101401,
  /** Today's like not yet given. */
  Ranking: 101601,
  /** The level at which chat opens. */
  Chat: 103501,
  /** An employee, and the gift in the fifth cell of the gift list. */
  Employee: 103601,
  /** The diamonds of the first inspire, and a flower of the third area's job. */
  Tour: 103901,
  /** Level 2, with its reward on the growth path not yet claimed. */
  GrowPath: 104401,
  /** The price of the first goods of the materials shop. */
  Exchange: 300201,
} as const;

export type GuideId = (typeof Guide)[keyof typeof Guide];

/** Rows of `weakguide`, for the `weakGuide` cell of a main task. */
export const Hint = {
  Field: 1,
  /** Leads through the main menu. */
  Wardrobe: 2,
} as const;
