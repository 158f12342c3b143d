/*
 * Looks icons up by name and returns them as pictures of their own or as markup for a larger
 * drawing. A name is tried among our own drawings first, then in the Iconify set. `iconAt` goes
 * through `icon`, so both throw on an unknown name, while `hasIcon` only asks.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Picture } from '../pack';
import { OWN_ICONS } from './ownIcons';
import { group, picture, place } from './svg';

interface IconSet {
  readonly width: number;
  readonly icons: Readonly<Record<string, { readonly body: string }>>;
  readonly aliases: Readonly<Record<string, { readonly parent: string }>>;
}

export interface IconOptions {
  /** Side in pixels. */
  readonly size?: number;
  /** New colours by old colour (lower-case "#rrggbb"), or a function applied to every colour. */
  readonly recolor?: Readonly<Record<string, string>> | ((color: string) => string);
}

export const ICON_SIZE = 128;

/**
 * Filled by the first `iconSet` call, so the large JSON file is read and parsed once.
 */
let loadedSet: IconSet | undefined;

function iconSet(): IconSet {
  if (loadedSet) return loadedSet;
  const file = createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji-flat/icons.json');
  const set: IconSet = JSON.parse(readFileSync(file, 'utf8'));
  loadedSet = set;
  return set;
}

function bodyOf(name: string): string | undefined {
  const own = OWN_ICONS[name];
  const { width } = iconSet();
  // Own drawings are centred on a 128 square, but callers expect the set's grid with its origin in
  // the corner. On a grid of 32 this scales by 0.25 and moves by 16; `icon` at size 128 then
  // scales by 4, restoring the drawn size.
  if (own) return group({ x: width / 2, y: width / 2, scale: width / ICON_SIZE }, own);
  const { icons, aliases } = iconSet();
  // An alias is followed one step to its parent; any other name is looked up as it is.
  return icons[aliases[name]?.parent ?? name]?.body;
}

function recolored(body: string, recolor: NonNullable<IconOptions['recolor']>): string {
  // Only hex colours in these three attributes match, so named colours and `url(#...)` references
  // stay as they are.
  return body.replace(/(?<=(?:fill|stroke|stop-color)=")#(?:[0-9a-f]{3}){1,2}(?=")/gi, (found) => {
    // Short colours are widened first, so "#FA0" reaches the lookup as "#ffaa00".
    const color = (found.length === 4 ? found.replace(/\w/g, '$&$&') : found).toLowerCase();
    return typeof recolor === 'function' ? recolor(color) : (recolor[color] ?? color);
  });
}

export function hasIcon(name: string): boolean {
  return bodyOf(name) !== undefined;
}

/** An icon of the icon set as a picture of its own. */
export function icon(name: string, { size = ICON_SIZE, recolor }: IconOptions = {}): Picture {
  const body = bodyOf(name);
  if (body === undefined) throw new Error(`the icon set has no icon "${name}"`);
  return picture(size, size, group({ scale: size / iconSet().width }, recolor ? recolored(body, recolor) : body));
}

/** An icon as a shape of a larger drawing, centred on (x, y). */
export function iconAt(name: string, x: number, y: number, size: number, recolor?: IconOptions['recolor']): string {
  return place(icon(name, { recolor }), x, y, size);
}
