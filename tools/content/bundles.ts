/*
 * Puts the data files of all packs into the output tree, grouped by bundle, and gives each bundle
 * a manifest that leads from asset names to file names. Packs may add to the same bundle, so the
 * manifests are written only after the last pack has been read.
 */
import { type ContentFile, json, type NamedPack } from '@content/pack';
import type { OutputTree } from './OutputTree';

function extensionOf(file: ContentFile): string {
  switch (file.kind) {
    case 'picture':
      return '.png';
    case 'json':
      return '.json';
    case 'text':
      return '.txt';
    case 'binary':
      return file.extension;
    // Empty, because the tree adds the endings of a skeleton's three files itself.
    case 'skeleton':
      return '';
  }
}

/** A skeleton is three assets, whose paths keep their extensions. */
function manifestEntries(asset: string, file: ContentFile): [string, string][] {
  if (file.kind !== 'skeleton') return [[asset, asset + extensionOf(file)]];
  return ['.atlas', '.json', '.png'].map((extension) => [asset + extension, asset + extension]);
}

/** Adds the data bundles, merged over all packs, each with its manifest. */
export function addBundles(tree: OutputTree, packs: readonly NamedPack[]): void {
  const manifests = new Map<string, [string, string][]>();
  for (const pack of packs) {
    for (const [bundle, assets] of Object.entries(pack.bundles ?? {})) {
      const entries = manifests.get(bundle) ?? [];
      manifests.set(bundle, entries);
      for (const [asset, file] of Object.entries(assets)) {
        tree.add(`bundles/${bundle}/${asset}${extensionOf(file)}`, file, `content/${pack.name}`);
        entries.push(...manifestEntries(asset, file));
      }
    }
  }
  for (const [bundle, entries] of manifests) {
    // For an asset name that two packs share, the later entry stays in the manifest.
    tree.add(`bundles/${bundle}/manifest.json`, json({ assets: Object.fromEntries(entries) }), 'the build');
  }
}
