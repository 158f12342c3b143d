/*
 * Checks the shipped JSON, and a small made-up pair of records, through `buildViewTable`. Both
 * tests start the headless platform first, because the table's warnings go to that platform's
 * console, whose recorded lines they then compare.
 */
import { expect, it } from 'vitest';
import { startHeadless } from '@/engine/testing';
import { UILayerEnum } from '../UILayer';
import { ViewType } from '../ViewType';
import { buildViewTable } from './buildViewTable';
import bundleInfo from './bundleInfo.json';
import { ResLoaderType } from './ViewConfig';
import viewInfo from './viewInfo.json';

const { FromScene, FromGlobal } = ResLoaderType;

it.each([
  ['BagView', 'ab_BagView', UILayerEnum.Panel, FromScene],
  ['PropTipView', 'ab_Common', UILayerEnum.Panel, FromGlobal],
  ['MainTaskCompleteTipView', 'ab_TipView', UILayerEnum.UpPanel, FromScene],
  ['SwitchSceneView', 'ab_SwitchSceneView', UILayerEnum.Mask, FromGlobal],
] as const)('the shipped table places %s', (key, bundleName, Layer, loader) => {
  const { platform } = startHeadless();
  const config = buildViewTable(bundleInfo, viewInfo).get(ViewType[key]);
  expect(config).toMatchObject({ bundleName, Layer, ResLoaderType: loader, Path: `${key}.prefab` });
  // An empty console shows that each view named in the two shipped files is a known view type.
  expect(platform.console.lines).toEqual([]);
});

it('warns of unknown views and applies the rest, in which zero overrides nothing', () => {
  const { platform } = startHeadless();
  const table = buildViewTable(
    { ab_x: { views: ['Nope', 'BagView'], resLoader: 1, layer: 5 } },
    { Gone: {}, BagView: { r: 0, l: 0 } },
  );
  // The bundle's loader and its layer 5 survive the zeros in the view's own record.
  expect(table.get(ViewType.BagView)).toMatchObject({ bundleName: 'ab_x', Layer: 5, ResLoaderType: FromGlobal });
  // Bundle warnings come before the view one, since the bundles are applied first.
  expect(platform.console.lines.map(({ values }) => values[0])).toEqual([
    expect.stringContaining('ab_x#Nope'),
    expect.stringContaining('Gone'),
  ]);
});
