import type { JsonAsset } from '@/engine';

/** The map configuration asset. The game itself never loads one. */
export class MapConfig {
  static Current: MapConfig | undefined;

  readonly mapbase: unknown;
  readonly maxFieldcount: number;

  constructor(asset: JsonAsset) {
    // The asset ships with the client.
    const file = asset.json as { map_base_config: unknown; maxFieldcount: number };
    this.mapbase = file.map_base_config;
    this.maxFieldcount = file.maxFieldcount;
    MapConfig.Current = this;
  }
}
