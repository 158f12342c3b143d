/*
 * Turns two JSON records into one settings object per view type. Defaults are made first for the
 * whole of `VIEW_TYPES`, then the bundle records and after them the view records are laid over
 * these, so the order of the loops matters. A key outside `VIEW_TYPES` is skipped and ends in a
 * console warning, not an error.
 */
import { platform } from '@/engine';
import { UILayerEnum } from '../UILayer';
import { VIEW_TYPES, type ViewType } from '../ViewType';
import { ResLoaderType, ViewConfig, type ViewRecord } from './ViewConfig';

/** A record of "bundleInfo". */
export interface BundleRecord {
  readonly views: readonly string[];
  readonly resLoader?: number;
  readonly layer?: UILayerEnum | 0;
  readonly addblock?: boolean;
}

export type BundleInfo = Readonly<Record<string, BundleRecord>>;
export type ViewInfo = Readonly<Record<string, ViewRecord>>;

function warnOfUnknown(prefix: string, keys: readonly string[]): void {
  if (keys.length > 0) platform().console.warn(`${prefix}${keys.join(', ')} 在ViewType中不存在`);
}

/** The settings of every view type: its defaults, overridden by its bundle's record, overridden by its own. */
export function buildViewTable(bundleInfo: BundleInfo, viewInfo: ViewInfo): Map<ViewType, ViewConfig> {
  const byKey = new Map([...VIEW_TYPES].map(([key, type]) => [key, new ViewConfig(type)]));
  const unknownAmong = (keys: readonly string[]) => keys.filter((key) => !byKey.has(key));

  for (const [bundleName, { views, resLoader, layer, addblock }] of Object.entries(bundleInfo)) {
    // `||` treats a layer of 0 like an absent one, so both give `Panel`; a `resLoader` of 1 gives
    // `FromGlobal`, 0 or nothing gives `FromScene`.
    const settings = {
      bundleName,
      layer: layer || UILayerEnum.Panel,
      resLoader: resLoader ? ResLoaderType.FromGlobal : ResLoaderType.FromScene,
      addblock,
    };
    for (const key of views) byKey.get(key)?.SetBundleJson(settings);
    warnOfUnknown(
      '配置bundleInfo：',
      unknownAmong(views).map((key) => `${bundleName}#${key}`),
    );
  }

  for (const [key, record] of Object.entries(viewInfo)) byKey.get(key)?.SetViewJson(record);
  warnOfUnknown('配置viewinfo：', unknownAmong(Object.keys(viewInfo)));

  // The JSON names views by key, but the result is looked up by type, so the same configs are
  // keyed anew.
  return new Map([...byKey.values()].map((config) => [config.viewType, config]));
}
