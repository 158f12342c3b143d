import type { Assignment, EmployeeValues, SkillRecord } from '@/game/employees/employeesApi';
import { type Context, cellNumbers, refuse } from '../kit';
import { raiseBonuses } from './bonuses';
import { hasFlower } from './flowers';
import { addProsperity } from './levels';

export interface Employee extends EmployeeValues {
  employeId: number;
  skills: SkillRecord[];
}

declare module '../core/state' {
  interface PlayerState {
    employees: Employee[];
  }
  interface Announcements {
    employeeHired: { employeeId: number };
  }
}

const RATE_BASE = 10_000;

export function findEmployee({ player }: Context, id: number): Employee | undefined {
  return player.employees.find(({ employeId }) => employeId === id);
}

export function ownedEmployee(ctx: Context, id: number): Employee {
  return findEmployee(ctx, id) ?? refuse('EmployeeNotOwned');
}

export function skillRow({ tables }: Context, { skillId, level }: SkillRecord) {
  return tables.row('Skill', `${skillId}#${level || 1}`);
}

/** A newcomer has every skill locked, which is how the client pictures one until its next start. */
export function hire(ctx: Context, employeId: number): void {
  const skillIds = cellNumbers(ctx.tables.row('employe', employeId).skills).flat();
  const employee: Employee = {
    employeId,
    exp: 0,
    level: 1,
    fighting: 0,
    breakLv: 1,
    reward: [],
    giftTimes: 0,
    flowerArtTimes: 0,
    skills: skillIds.map((skillId) => ({ skillId, level: 0 })),
  };
  ctx.player.employees.push(employee);
  settleProsperity(ctx, employee);
  ctx.announce('employeeHired', { employeeId: employeId });
}

export function isAtCap({ tables }: Context, { level, breakLv }: Employee): boolean {
  return level >= tables.row('employe_break', breakLv).levelLimit;
}

export function expToLeave({ tables }: Context, { level }: Employee): number {
  return tables.row('employe_level_upgrade', level).exp;
}

/** At the cap, as much of the surplus is kept as fits into the level. */
export function addFavour(ctx: Context, employee: Employee, exp: number): void {
  employee.exp += exp;
  while (!isAtCap(ctx, employee) && employee.exp >= expToLeave(ctx, employee)) {
    employee.exp -= expToLeave(ctx, employee);
    employee.level++;
  }
  employee.exp = Math.min(employee.exp, Math.max(0, expToLeave(ctx, employee) - 1));
}

/** The `attr` of a skill's row lists the entitlements that reaching that level adds. */
export function raiseSkill(ctx: Context, skill: SkillRecord): void {
  skill.level++;
  const increases = cellNumbers(skillRow(ctx, skill).attr);
  if (increases.length > 0) raiseBonuses(ctx, increases);
}

/** Unlocks the skills that the favour level has reached, and gives them back. */
export function unlockSkills(ctx: Context, { skills, level }: Employee): SkillRecord[] {
  const reached = skills.filter((skill) => skill.level === 0 && skillRow(ctx, skill).levelRequire <= level);
  for (const skill of reached) raiseSkill(ctx, skill);
  return reached;
}

/** Works out the employee's prosperity afresh, and passes the difference on to the shop. */
export function settleProsperity(ctx: Context, employee: Employee): void {
  const { tables } = ctx;
  const { fightingRate } = tables.row('employe', employee.employeId);
  const ofLevel = (tables.row('employe_level_upgrade', employee.level).fighting * fightingRate) / RATE_BASE;
  const extras = [
    ...tables.rows('employe_break').filter(({ breakLv }) => breakLv <= employee.breakLv),
    ...employee.skills.filter(({ level }) => level > 0).map((skill) => skillRow(ctx, skill)),
  ];
  const before = employee.fighting;
  employee.fighting = extras.reduce((sum, { fighting }) => sum + fighting, Math.round(ofLevel));
  addProsperity(ctx, employee.fighting - before);
}

/** Puts an employee at a favour level free of charge, with the break-throughs and skills that go with it. */
export function setFavourLevel(ctx: Context, id: number, level: number): void {
  const employee = ownedEmployee(ctx, id);
  employee.level = level;
  employee.breakLv = ctx.tables.rows('employe_break').find(({ levelLimit }) => levelLimit >= level)?.breakLv ?? 1;
  unlockSkills(ctx, employee);
  settleProsperity(ctx, employee);
}

/** The assignments that name both fields and a flower that can be planted. */
export function workingEmployees(ctx: Context): Assignment[] {
  return ctx.player.workBench.assignments.filter(
    ({ plantIds, flowerId }) => plantIds.length > 0 && hasFlower(ctx, flowerId),
  );
}
