/*
 * Builds a mask's area as one white patch: an ellipse or rounded rectangle, or, when inverted, a
 * huge sheet with that outline as a hole.
 */
import { earcut } from 'pixi.js';
import { WHITE } from '../../math/color';
import type { Rect } from '../../math/Vec2';
import type { Mask } from '../../scene/Mask';
import { type Patch, solidPatch } from '../Patch';

const CORNER_SEGMENTS = 16;
/** An inverted mask reveals a sheet this large, with a hole in it; unlike an inverted stencil test, that nests. */
const FAR = 20_000;
const SHEET = [-FAR, -FAR, FAR, -FAR, FAR, FAR, -FAR, FAR];

/** The area in which a mask's children show. */
export function paintMask(mask: Mask): Patch[] {
  const { shape, radius, inverted } = mask.options;
  const area = mask.node.bounds;
  // An empty area reveals nothing, so its inverse reveals the whole sheet.
  if (!(area.width > 0 && area.height > 0)) return inverted ? [solidPatch(SHEET, earcut(SHEET), WHITE)] : [];
  const corner = Math.min(radius, area.width / 2, area.height / 2);
  const outline = shape === 'ellipse' ? rounded(area, area.width / 2, area.height / 2) : rounded(area, corner, corner);
  const positions = inverted ? [...SHEET, ...outline] : outline;
  // Earcut takes the index of the hole's first point, not of its first number: the sheet's 8
  // numbers make it 4.
  return [solidPatch(positions, earcut(positions, inverted ? [SHEET.length / 2] : []), WHITE)];
}

/**
 * Walks counter-clockwise from the right end of the upper right corner. With a radius each corner
 * gets 17 points, 68 in all; without one, a single point each. An ellipse has half the sides as
 * radii, so the four centres coincide.
 */
function rounded({ x, y, width, height }: Rect, radiusX: number, radiusY: number): number[] {
  const segments = radiusX > 0 ? CORNER_SEGMENTS : 0;
  const points: number[] = [];
  for (let quarter = 0; quarter < 4; quarter++) {
    const centerX = quarter === 0 || quarter === 3 ? x + width - radiusX : x + radiusX;
    const centerY = quarter < 2 ? y + height - radiusY : y + radiusY;
    for (let step = 0; step <= segments; step++) {
      const angle = ((quarter + step / CORNER_SEGMENTS) * Math.PI) / 2;
      points.push(centerX + radiusX * Math.cos(angle), centerY + radiusY * Math.sin(angle));
    }
  }
  return points;
}
