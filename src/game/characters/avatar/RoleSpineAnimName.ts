/** The animations of every avatar layer. */
export enum RoleSpineAnimName {
  idle = 'idle',
  walk = 'walk',
  /** The walk seen from behind: the only one that a layer may lack. */
  walk_back = 'walk_back',
  /** Watering. */
  jiaoshui = 'jiaoshui',
  /** Harvesting. */
  shouhuo = 'shouhuo',
  /** Planting. */
  shifei = 'shifei',
  /** The two gestures. */
  dongzuo1 = 'dongzuo1',
  dongzuo2 = 'dongzuo2',
}

export interface RoleAnimInfo {
  readonly animName: RoleSpineAnimName;
  readonly isLoop: boolean;
  /** Queued behind it. */
  readonly afterPlayInfo?: RoleAnimInfo;
}

const looping = (animName: RoleSpineAnimName): RoleAnimInfo => ({ animName, isLoop: true });
const idle = looping(RoleSpineAnimName.idle);
const onceThenIdle = (animName: RoleSpineAnimName): RoleAnimInfo => ({ animName, isLoop: false, afterPlayInfo: idle });

export const RoleAnimInfoMap: Readonly<Record<RoleSpineAnimName, RoleAnimInfo>> = {
  idle,
  walk: looping(RoleSpineAnimName.walk),
  walk_back: looping(RoleSpineAnimName.walk_back),
  jiaoshui: onceThenIdle(RoleSpineAnimName.jiaoshui),
  shouhuo: onceThenIdle(RoleSpineAnimName.shouhuo),
  shifei: onceThenIdle(RoleSpineAnimName.shifei),
  dongzuo1: onceThenIdle(RoleSpineAnimName.dongzuo1),
  dongzuo2: onceThenIdle(RoleSpineAnimName.dongzuo2),
};
