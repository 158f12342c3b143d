/*
 * Picks the painter for a drawable by its class and passes that painter's patches on unchanged.
 * The tests run from top to bottom and the first match wins.
 */
import { Skeleton } from '../../animation/skeleton/Skeleton';
import { Box } from '../../controls/Box';
import { Graphics } from '../../controls/Graphics';
import { Sprite } from '../../controls/Sprite';
import { TextDrawable } from '../../controls/TextDrawable';
import type { Drawable } from '../../scene/Drawable';
import type { Patch } from '../Patch';
import type { Textures } from '../Textures';
import { paintBox } from './paintBox';
import { paintGraphics } from './paintGraphics';
import { paintSkeleton } from './paintSkeleton';
import { paintSprite } from './paintSprite';
import { paintText } from './paintText';

/** What a drawable looks like now, in its node's space. */
export function paint(drawable: Drawable | undefined, textures: Textures): readonly Patch[] {
  // Missing, disabled and invalid drawables yield an empty list, so no painter has to check for
  // them.
  if (!drawable?.enabled || !drawable.isValid) return [];
  if (drawable instanceof Skeleton) return paintSkeleton(drawable, textures);
  if (drawable instanceof Sprite) return paintSprite(drawable, textures);
  if (drawable instanceof Box) return paintBox(drawable, textures);
  if (drawable instanceof TextDrawable) return paintText(drawable, textures);
  // Graphics are painted in solid colours and need no textures; a drawable of another class shows
  // nothing.
  return drawable instanceof Graphics ? paintGraphics(drawable) : [];
}
