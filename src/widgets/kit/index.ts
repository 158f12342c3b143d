/** Everything a game prefab is built from. */
export * from '@/ui/kit';
export * from './buttons';
export * from './frames';
export * from './lists';
export * from './marks';
export * from './toggles';
