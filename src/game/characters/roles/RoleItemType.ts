/** Who stands behind a role's view on the map. */
export enum RoleItemType {
  OtherPlayer = 0,
  Me = 1,
  Employee = 2,
  /** A customer with an order. */
  FoNpc = 3,
  /** A passer-by who looks at the display tables. */
  TsNpc = 4,
}
