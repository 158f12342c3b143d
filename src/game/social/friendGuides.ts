/** The tutorials about friends, with the steps that the social screens serve. Both begin in the main menu. */
export const RequestGuide = { id: 101201, openRequests: 3, accept: 4 } as const;
export const VisitGuide = { id: 101202, visit: 3, like: 6, goHome: 7 } as const;
