import type { Role } from './Role';

/** One of the parts that a role is made of. */
export abstract class Role_HandlerBase {
  constructor(protected readonly role: Role) {}
}
