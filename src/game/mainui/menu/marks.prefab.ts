import { type Child, nodeOf } from '@/engine';
import type { ViewType } from '@/ui/ViewType';
import { box, hidden, picture, pin, space, surface } from '@/widgets/kit';
import { MainUI_checkLock } from './MainUI_checkLock';

/** Gives a feature button the lock that it wears until the feature of that view opens. */
export function withLockMark(target: Child, viewType: ViewType): void {
  const mark = box(surface.darkChip, { name: 'lock', width: 42, height: 42 }, picture('icon/locked', 28));
  const lockImg = hidden(pin(mark, { top: 2, right: space.xs }));
  nodeOf(target).add(lockImg).with(MainUI_checkLock, { viewType, lockImg });
}
