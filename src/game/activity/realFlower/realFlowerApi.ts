export interface RealFlowerWinners {
  /** Their names, as they chose them. */
  userList: string[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'sundry.getNewFlowerUserIds': { args: []; reply: RealFlowerWinners };
  }
}
