/** A saved layout comes back as the Base64 text of its records. */
export interface SavedLayout {
  map?: string;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    /** Both uploads post the layout's raw records. */
    'shop.saveDecorate': { args: []; reply: SavedLayout };
    'guild.decorate': { args: []; reply: SavedLayout };
    /** The whole skin list: entries "item id#1", joined by ";". */
    'shop.changeSkin': { args: [skin: string]; reply: { skin: string } };
  }
}
