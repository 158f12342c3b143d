/*
 * Builds a node whose MapOriHolder carries the unit templates and the role template.
 */
import { node, prefab } from '@/engine';
import { roleItem } from '@/game/characters/roles/RoleItem.prefab';
import { unitTemplates } from '@/game/mapunits/units/units.prefab';
import { MapOriHolder } from './MapOriHolder';

/**
 * `ori_role` follows the spread, so it wins over an equal key there.
 */
export default prefab(() => node().with(MapOriHolder, { ...unitTemplates, ori_role: roleItem }));
