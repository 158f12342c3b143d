/*
 * Gathers the template functions under the names that HudOriHolder expects and hangs them on a
 * bare node, without running one of them.
 */
import { node, prefab } from '@/engine';
import { emjoy, emjoyRoulette } from '@/game/characters/emotes/emotes.prefab';
import { decoAreaGraphic, gridGraphic, obsGraphic } from '@/game/map/obstacles/overlays.prefab';
import { HudOriHolder } from './HudOriHolder';
import { decoSelector, longPress } from './hud.prefab';

const templates = { decoSelector, longPress, gridGraphic, decoAreaGraphic, obsGraphic, emjoyRoulette, emjoy };

export default prefab(() => node().with(HudOriHolder, templates));
