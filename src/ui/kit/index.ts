/**
 * The theme and the builders that need no game logic. The launcher's prefabs import this; game prefabs import
 * `@/widgets/kit`, which holds all of this and adds buttons, tabs, lists, dialogs and pages.
 */
export * from './basics';
export * from './placement';
export * from './theme';
