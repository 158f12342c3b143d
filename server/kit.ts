/** All that a module needs of the framework, in one import. */
export type { Context } from './core/Context';
export { Currency, cellNumbers, type ItemAmount, type ItemList, itemAmounts, itemText } from './core/itemLists';
export { defineModule, noArgs, type Reply, route, upload } from './core/module';
export { refuse } from './core/Refusal';
export type { PlayerState } from './core/state';
export type { Tables } from './core/Tables';
export type { Home } from './sockets/Hub';
