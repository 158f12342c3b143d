export interface FreeDrawRecord {
  taskPortId: number;
  /** The task asks for `needCnt` different flowers of this grade. */
  quality: number;
  needCnt: number;
  /** 0 until the reward is claimed. */
  status: number;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'sundry.crazySend': { args: [taskPortId: number]; reply: object };
  }
}
