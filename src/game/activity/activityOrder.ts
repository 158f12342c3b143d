import { CallOrder } from '@/net/CallOrder';

/** Shared by all classes that ask about what a purchase or another action of the activity module changes. */
export const activityOrder = new CallOrder();
