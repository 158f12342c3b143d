/** The ids of the employees and of what they are given. Other packs import these to hand them out. */

/** Each is also an item; an employee is hired by gaining it in a reward that opens the reward panel. */
export const Employee = {
  Kui: 19010001,
  Che: 19010002,
  Mian: 19010003,
  Mo: 19010004,
  Jin: 19010005,
  Xing: 19010006,
} as const;

/** From the humblest up. The tutorial gives the fifth. */
export const Gift = { Cookies: 12050001, Tea: 12050002, Scarf: 12050003, Bear: 12050004, Cake: 12050005 } as const;

/** Spent on every skill. */
export const SKILL_NOTES = 13070001;
const FIRST_CHIP = 13080001;

/** The keepsake that an employee's break-throughs cost. */
export function chipOf(employeeId: number): number {
  return FIRST_CHIP + employeeId - Employee.Kui;
}

/** Rows of `jumpto`. */
export const EmployeeJump = { WorkBench: 32001, FirstStories: 103601 } as const;
