/** The tutorials whose steps are taps on feature buttons. */
export const MenuGuide = {
  FlowerBook: 100301,
  Task: 101001,
  Friend: 101201,
  FriendVisit: 101202,
  Wardrobe: 101401,
  Rank: 101601,
  Employee: 103601,
  GrowPath: 104401,
  ExchangeShop: 300201,
} as const;

/** Those that begin at the menu button, and go on inside the menu. */
export const MENU_GUIDES = [
  MenuGuide.Task,
  MenuGuide.Wardrobe,
  MenuGuide.Friend,
  MenuGuide.FriendVisit,
  MenuGuide.Rank,
];
