import { createHash } from 'node:crypto';
import type { Picture } from '../pack';
import { PALETTE } from './palette';

/** SVG markup, or any nesting of lists of it. */
export type Shapes = string | readonly Shapes[];
export type Point = readonly [x: number, y: number];

export interface Paint {
  readonly fill?: string;
  readonly stroke?: string;
  readonly strokeWidth?: number;
  readonly opacity?: number;
}

/** Applied as: scale, then turn (degrees, clockwise), then move. */
export interface Placement {
  readonly x?: number;
  readonly y?: number;
  readonly rotate?: number;
  readonly scale?: number | Point;
  readonly opacity?: number;
}

export interface Box {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

function markup(shapes: Shapes): string {
  if (shapes === undefined) throw new Error('a part of the drawing is neither a drawing nor a PNG');
  return typeof shapes === 'string' ? shapes : shapes.map(markup).join('');
}

function attributes(paint: string | Paint): string {
  const { fill = 'none', stroke, strokeWidth = 2, opacity } = typeof paint === 'string' ? { fill: paint } : paint;
  const outline = stroke
    ? ` stroke="${stroke}" stroke-width="${strokeWidth}" stroke-linecap="round" stroke-linejoin="round"`
    : '';
  return `fill="${fill}"${outline}${opacity === undefined ? '' : ` opacity="${opacity}"`}`;
}

/** Ids come from what they name, so that pictures can be nested without two definitions clashing. */
function idOf(definition: string): string {
  return `d${createHash('sha1').update(definition).digest('hex').slice(0, 10)}`;
}

/** A picture of the given pixel size. It cannot hold `<text>`: see `lettering`. */
export function picture(width: number, height: number, ...shapes: Shapes[]): Picture {
  return { kind: 'picture', width, height, body: markup(shapes) };
}

export function svgDocument({ width, height, body }: Picture): string {
  const namespaces = 'xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"';
  return `<svg ${namespaces} width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
}

export function rect(x: number, y: number, width: number, height: number, paint: string | Paint, radius = 0): string {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" ${attributes(paint)}/>`;
}

export function circle(x: number, y: number, radius: number, paint: string | Paint): string {
  return ellipse(x, y, radius, radius, paint);
}

export function ellipse(x: number, y: number, radiusX: number, radiusY: number, paint: string | Paint): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${radiusX}" ry="${radiusY}" ${attributes(paint)}/>`;
}

export function path(data: string, paint: string | Paint): string {
  return `<path d="${data}" ${attributes(paint)}/>`;
}

/** An unfilled path with round ends. */
export function line(data: string, stroke: string, strokeWidth: number, opacity?: number): string {
  return path(data, { stroke, strokeWidth, opacity });
}

export function polygon(points: readonly Point[], paint: string | Paint): string {
  return path(`M${points.join(' ')}Z`, paint);
}

export function group({ x = 0, y = 0, rotate = 0, scale = 1, opacity }: Placement, ...shapes: Shapes[]): string {
  const fade = opacity === undefined ? '' : ` opacity="${opacity}"`;
  return `<g transform="translate(${x} ${y}) rotate(${rotate}) scale(${scale})"${fade}>${markup(shapes)}</g>`;
}

/** Draws a whole picture with its centre at (x, y), its longer side `size` long. */
export function place(source: Picture, x: number, y: number, size: number, rotate = 0): string {
  const scale = size / Math.max(source.width, source.height);
  return group({ x, y, rotate, scale }, group({ x: -source.width / 2, y: -source.height / 2 }, source.body));
}

/** The same drawing with its longer side `size` pixels long. */
export function resize(source: Picture, size: number): Picture {
  const scale = size / Math.max(source.width, source.height);
  return picture(Math.round(source.width * scale), Math.round(source.height * scale), group({ scale }, source.body));
}

/** The shapes and their mirror image across x = 0. */
export function mirrored(...shapes: Shapes[]): string {
  return markup(shapes) + group({ scale: [-1, 1] }, shapes);
}

export function times<T>(count: number, make: (index: number) => T): T[] {
  return Array.from({ length: count }, (_, index) => make(index));
}

/** `count` copies turned evenly about the origin. */
export function ring(count: number, shapes: Shapes, startAngle = 0): string {
  return markup(times(count, (index) => group({ rotate: startAngle + (360 * index) / count }, shapes)));
}

/** The point `radius` away from the origin, `angle` degrees clockwise from straight up. */
export function polar(radius: number, angle: number): Point {
  const radians = (angle * Math.PI) / 180;
  return [round(radius * Math.sin(radians)), round(-radius * Math.cos(radians))];
}

/** Two decimals: enough for drawing, and it keeps the last digits of sines out of the content hashes. */
export function round(value: number): number {
  return Math.round(value * 100) / 100;
}

/** Shows `shapes` only inside `outline`, which must be plain shapes, not groups. */
export function clip(outline: Shapes, ...shapes: Shapes[]): string {
  const id = idOf(markup(outline));
  return `<clipPath id="${id}">${markup(outline)}</clipPath><g clip-path="url(#${id})">${markup(shapes)}</g>`;
}

/** Hands `draw` a fill that runs through the colours from top to bottom, or from the centre outwards. */
export function gradient(
  colors: readonly string[],
  draw: (fill: string) => Shapes,
  direction: 'down' | 'right' | 'outwards' = 'down',
): string {
  const stops = colors.map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`);
  const id = idOf(direction + stops.join(''));
  const tag = direction === 'outwards' ? 'radialGradient' : 'linearGradient';
  const axis = direction === 'down' ? ' x2="0" y2="1"' : '';
  return `<${tag} id="${id}"${axis}>${stops.join('')}</${tag}>${markup(draw(`url(#${id})`))}`;
}

export function star(x: number, y: number, radius: number, color: string, points = 5): string {
  const corners = times(points * 2, (index) => polar(index % 2 ? radius * 0.5 : radius * 0.9, (180 * index) / points));
  return group({ x, y }, polygon(corners, { fill: color, stroke: color, strokeWidth: radius * 0.2 }));
}

export function sparkle(x: number, y: number, radius: number, color: string = PALETTE.white): string {
  return group(
    { x, y, scale: radius / 10 },
    path('M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10', color),
  );
}

export function heart(x: number, y: number, radius: number, paint: string | Paint): string {
  return group({ x, y, scale: radius / 10 }, path('M0 9C-16-1-8-14 0-5C8-14 16-1 0 9Z', paint));
}

/** The soft patch that grounds a standing thing. */
export function shadow(x: number, y: number, radiusX: number, radiusY = radiusX / 4): string {
  return ellipse(x, y, radiusX, radiusY, { fill: PALETTE.ink, opacity: 0.16 });
}
