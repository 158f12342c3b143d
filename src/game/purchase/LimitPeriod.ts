/** Values of `limitation_type`, of products and of adverts alike. */
export enum LimitPeriod {
  None = 0,
  Day = 1,
  Week = 2,
  Month = 3,
  Lifetime = 4,
}
