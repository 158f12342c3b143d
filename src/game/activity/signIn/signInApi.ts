export interface SignInRecord {
  /** The days of this month that are signed. */
  info: number[];
  /** The target values of the boxes that are claimed. */
  hasReward: number[];
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'attendance.dailyInfo': { args: []; reply: SignInRecord };
    'attendance.dailyAttendance': { args: []; reply: object };
    'attendance.dailyCompensate': { args: [day: number]; reply: object };
  }
}
