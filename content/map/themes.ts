/** The colours of one map. */
export interface Theme {
  /**
   * Covers the whole ground of the preview scene.
   */
  readonly grass: string;
  readonly paving: string;
  readonly water: string;
  /** The crowns of the three kinds of tree: blossom, leafy and slim. */
  readonly crowns: readonly [string, string, string];
  /**
   * Goes to the bush drawing together with one of the flower colours.
   */
  readonly bush: string;
  /**
   * Order matters: in the preview, colour n goes to both planter n and flower drift n.
   */
  readonly flowers: readonly [string, string, string];
  readonly fence: string;
  readonly roof: string;
  readonly awning: string;
  readonly timber: string;
}

/**
 * The crowns are matched by position only, so swapping two entries still compiles but recolours
 * the trees. Here blossom is '#ffb3cb', leafy '#6cc052' and slim '#45a765'.
 */
export const SPRING: Theme = {
  grass: '#a3d867',
  paving: '#f3e2c0',
  water: '#7fd3ee',
  crowns: ['#ffb3cb', '#6cc052', '#45a765'],
  bush: '#58b455',
  flowers: ['#ff86ac', '#ffffff', '#ffdb4f'],
  fence: '#fffaf0',
  roof: '#f58b94',
  awning: '#ff8fb1',
  timber: '#d9a066',
};

export const AUTUMN: Theme = {
  grass: '#e2c566',
  paving: '#dfa487',
  water: '#62c6c4',
  crowns: ['#f2603f', '#ffa733', '#7c9c47'],
  bush: '#c9823a',
  flowers: ['#e8453f', '#fff3d0', '#a36bd8'],
  fence: '#b27a4e',
  roof: '#3fa7a3',
  awning: '#ff9440',
  timber: '#96603f',
};

export const LAVENDER: Theme = {
  grass: '#8fd68f',
  paving: '#e9e2ee',
  water: '#86c4f5',
  crowns: ['#c6a0f2', '#55ba7c', '#3b9c86'],
  bush: '#4cb078',
  flowers: ['#a578e6', '#ffffff', '#6fb1f5'],
  fence: '#fffaf0',
  roof: '#6c86d8',
  awning: '#b08ae8',
  timber: '#c99a6e',
};
