/*
 * Offers the templates of the floating views and map overlays as fields of one component. The
 * functions arrive as parts and are passed on unchanged, so nothing is built until a caller runs
 * one, and the caller then has to add the result to the scene.
 */
import { Component } from '@/engine';
import type { HUD_Emjoy } from '@/game/characters/emotes/HUD_Emjoy';
import type { HUD_EmjoyRoulette } from '@/game/characters/emotes/HUD_EmjoyRoulette';
import type { MapDecoAreaGraphic } from '@/game/map/obstacles/MapDecoAreaGraphic';
import type { MapDecoObsGraphic } from '@/game/map/obstacles/MapDecoObsGraphic';
import type { MapGridGraphic } from '@/game/map/obstacles/MapGridGraphic';
import type { HUD_DecoSelector } from './HUD_DecoSelector';
import type { HUD_LongPress } from './HUD_LongPress';

/**
 * The names must match the keys of the object in the prefab, which is handed over as it is.
 */
export interface HudTemplates {
  readonly decoSelector: () => HUD_DecoSelector;
  readonly longPress: () => HUD_LongPress;
  readonly gridGraphic: () => MapGridGraphic;
  readonly decoAreaGraphic: () => MapDecoAreaGraphic;
  readonly obsGraphic: () => MapDecoObsGraphic;
  readonly emjoyRoulette: () => HUD_EmjoyRoulette;
  readonly emjoy: () => HUD_Emjoy;
}

/** The templates of the decorating aids and the emotes. Each call of one builds an independent copy. */
export class HudOriHolder extends Component<HudTemplates> {
  /**
   * These initialisers run right after the base constructor, so the parts must already be set by
   * then.
   */
  readonly decoSelector = this.parts.decoSelector;
  readonly longPress = this.parts.longPress;
  readonly gridGraphic = this.parts.gridGraphic;
  readonly decoAreaGraphic = this.parts.decoAreaGraphic;
  readonly obsGraphic = this.parts.obsGraphic;
  readonly emjoyRoulette = this.parts.emjoyRoulette;
  readonly emjoy = this.parts.emjoy;
}
