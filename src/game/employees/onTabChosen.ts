import type { SimpleToggle } from '@/widgets/SimpleToggle';

/** Numbers the tabs from 1 and reports the one that becomes checked. */
export function onTabChosen(toggles: readonly SimpleToggle[], show: (tab: number) => void): void {
  for (const [index, toggle] of toggles.entries()) {
    toggle.setData(index + 1);
    toggle.RegisterToggleFunction((isCheck) => isCheck && show(index + 1), toggle);
  }
}
