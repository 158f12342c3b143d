/** The tutorial of the tour, and the steps that its screens report. */
export const PVE_GUIDE = 103901;
export const PveGuideStep = { Stop: 2, Challenge: 3, Inspire: 4, Start: 7 } as const;
