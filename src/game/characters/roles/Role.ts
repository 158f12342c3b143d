import { EventID } from '@/base/EventID';
import { EventMgr } from '@/base/EventMgr';
import type { Point } from '@/engine';
import { Role_Cloth } from '../avatar/Role_Cloth';
import { Role_ActionHandler } from './Role_ActionHandler';
import { Role_ItemHandler } from './Role_ItemHandler';
import { FaceDir, RolePropertys } from './RolePropertys';

let lastRoleNumber = 0;

/** The logic of one character on the map. It owns no node: its view follows it through events that carry its key. */
export abstract class Role {
  /** Never used twice in a run. */
  readonly RoleID = `role:${++lastRoleNumber}`;
  readonly roleItem: Role_ItemHandler = new Role_ItemHandler(this);
  readonly property: RolePropertys = new RolePropertys(this);
  readonly action: Role_ActionHandler = new Role_ActionHandler(this);
  readonly cloth = new Role_Cloth();

  get FaceRight(): boolean {
    return this.property.FaceDir === FaceDir.Right;
  }

  ChangeCloth(clothIds: readonly number[]): void {
    this.cloth.RefreshAllCloths(clothIds);
    EventMgr.emit(EventID.Player_Change_Cloth, { Params1: this.RoleID, Params2: this.cloth });
  }

  __FixedUpdate__(dt: number): void {
    this.property.__FixedUpdate__(dt);
  }

  OnRelease(): void {
    this.property.Reset();
  }

  /** The cloth ids worn at the start. */
  protected abstract wearCloth(): readonly number[];

  /** Places and dresses the role. A derived constructor calls it once its own fields are set. */
  protected initAll(point: Point): void {
    this.property.startAt(point);
    this.cloth.RefreshAllCloths(this.wearCloth());
  }
}
