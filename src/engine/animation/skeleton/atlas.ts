import type { AtlasRect } from './format';

/** `width` and `height` are the upright size, also of a region that is stored turned. */
export interface AtlasRegion extends AtlasRect {
  /** Stored a quarter turn counter-clockwise. */
  readonly turned: boolean;
  /** The size before transparent edges were cut off, and what was cut from the left and from the bottom. */
  readonly fullWidth: number;
  readonly fullHeight: number;
  readonly cutLeft: number;
  readonly cutBottom: number;
}

type Properties = Map<string, string>;

/** Reads the regions of an atlas text by name. */
export function parseAtlas(text: string): Map<string, AtlasRegion> {
  const blocks: [name: string, properties: Properties][] = [];
  for (const line of text.split('\n').map((written) => written.trim())) {
    const colon = line.indexOf(':');
    if (colon >= 0) blocks.at(-1)?.[1].set(line.slice(0, colon).trim(), line.slice(colon + 1).trim());
    else if (line) blocks.push([line, new Map()]);
  }
  // The first block describes the picture itself.
  return new Map(blocks.slice(1).map(([name, properties]) => [name, regionOf(name, properties)]));
}

function regionOf(name: string, properties: Properties): AtlasRegion {
  const numbers = (key: string) => properties.get(key)?.split(',').map(Number);
  const pairs = (first: string, second: string) => [...(numbers(first) ?? [0, 0]), ...(numbers(second) ?? [])];
  const [x = 0, y = 0, width = 0, height = 0] = numbers('bounds') ?? pairs('xy', 'size');
  const [cutLeft = 0, cutBottom = 0, fullWidth = width, fullHeight = height] =
    numbers('offsets') ?? pairs('offset', 'orig');
  const turned = ['true', '90'].includes(properties.get('rotate') ?? '');
  return { name, x, y, width, height, turned, fullWidth, fullHeight, cutLeft, cutBottom };
}
