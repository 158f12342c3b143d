export enum GiftKind {
  Item = 0,
  Arrangement = 1,
}

/** The `item_type` and `item_subtype` of what each kind of gift is. */
export const GIFT_ITEM_TYPES = {
  [GiftKind.Item]: [12, 5],
  [GiftKind.Arrangement]: [11, 5],
} as const;

/** A field that a reply leaves out keeps its value. */
export interface EmployeeValues {
  /** Gathered within the current favour level. */
  exp: number;
  level: number;
  fighting: number;
  breakLv: number;
  /** The favour levels of the stories whose reward was claimed. */
  reward: number[];
  /** Given today, as is `flowerArtTimes`. */
  giftTimes: number;
  flowerArtTimes: number;
}

export interface EmployeeRecord extends Partial<EmployeeValues> {
  employeId: number;
}

export interface SkillRecord {
  skillId: number;
  /** 0 while the skill is locked. */
  level: number;
}

export interface Assignment {
  employeId: number;
  plantIds: number[];
  flowerId: number;
}

export interface BenchRecord {
  /** When the idle period began; 0 or less while none runs. */
  startTime: number;
  waterTotal: number;
  /** Item strings of what has piled up. */
  reward: string[];
}

/** The developer console sends a number as the digits that were typed. */
type Typed = number | string;

interface WorkState {
  /** Whether some employee has both fields and a flower. */
  start: boolean;
}

declare module '@/net/ApiMap' {
  interface ApiMap {
    'employe.init': { args: []; reply: { employeList: EmployeeRecord[]; skillList: SkillRecord[] } };
    'employe.giveGift': {
      args: [kind: GiftKind, employeeId: number, itemId: number, count: number];
      reply: Partial<EmployeeValues> & { unlockSkills?: SkillRecord[] };
    };
    'employe.breakEmploye': { args: [employeeId: number]; reply: Partial<EmployeeValues> };
    'employe.upgradeSkill': { args: [employeeId: number, skillId: number]; reply: { level: number; fighting: number } };
    'employe.levelReward': { args: [storyRowId: number]; reply: { level: number } };

    'employe.cashDeskInit': { args: []; reply: BenchRecord & { employChooseList: Assignment[] } };
    'employe.claimRewards': { args: []; reply: { startTime: number } };
    'employe.storeWater': { args: [amount: Typed]; reply: WorkState & { waterTotal: number } };
    /** One entry "employee|field#field…" (or with "#" throughout) for each employee, joined by ";". */
    'employe.chooseFarmland': { args: [fields: string]; reply: WorkState & { employChooseList: Assignment[] } };
    'employe.selectFlower': {
      args: [employeeId: Typed, flowerId: Typed];
      reply: WorkState & { employChooseList: Assignment[] };
    };
  }
}
