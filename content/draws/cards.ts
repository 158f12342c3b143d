/*
 * Draws the cards of the draws and animates them, one skeleton per grade. All drawing is centred
 * on 0, 0, so the card turns and scales about its middle. `cardSkeleton` combines the shared
 * `back`, a `face` for the grade and a glow of rays behind them.
 */
import { iconAt } from '../art/icon';
import { lettering } from '../art/lettering';
import { darken, lighten, PALETTE as P } from '../art/palette';
import { EASE, part, skeleton } from '../art/skeleton';
import { circle, clip, gradient, path, rect, ring, type Shapes, sparkle, star, times } from '../art/svg';
import { type GRADES, Grade } from '../items/catalogue';

type CardGrade = (typeof GRADES)[number];

/**
 * With `HEIGHT` this puts the card's edges at -78 and 78 across, and at -108 and 108 down.
 */
const WIDTH = 156;
const HEIGHT = 216;
const TURN_SECONDS = 0.36;
const SHOW_SECONDS = 0.4;
/**
 * Half the side of the glow's square; the longer rays reach exactly to its edge.
 */
const GLOW_RADIUS = 140;

/**
 * Shrinks the card by `inset` on each side and its corner radius by as much, so nested sheets keep
 * an even border: 5 gives 146 by 206 with radius 15. Keep the inset below 20.
 */
const sheet = (inset: number, paint: Parameters<typeof rect>[4]) =>
  rect(inset - WIDTH / 2, inset - HEIGHT / 2, WIDTH - 2 * inset, HEIGHT - 2 * inset, paint, 20 - inset);
const side = (...shapes: Shapes[]) => part(-WIDTH / 2, -HEIGHT / 2, WIDTH, HEIGHT, shapes);

/** The same for every grade, so that it gives nothing away. */
const back = side(
  sheet(0, P.gold),
  gradient([P.pink, P.purple], (fill) => sheet(5, fill)),
  sheet(13, { stroke: P.cream, strokeWidth: 2, opacity: 0.8 }),
  ring(12, path('M0-30Q14-48 0-60Q-14-48 0-30', { fill: P.cream, opacity: 0.55 })),
  circle(0, 0, 35, { fill: P.cream, stroke: P.gold, strokeWidth: 4 }),
  iconAt('cherry-blossom', 0, 0, 50),
  [-78, 78].map((y) => [sparkle(0, y, 11), sparkle(-46, y, 6, P.yellow), sparkle(46, y, 6, P.yellow)]),
);

/**
 * The grade's id is its number of stars, spaced 20 apart about the middle: three stand at -20, 0
 * and 20. The coloured band runs below the inner sheet, so it is clipped to the sheet's rounded
 * corners.
 */
function face({ id, letters, color }: CardGrade) {
  return side(
    sheet(0, darken(color, 0.1)),
    gradient([lighten(color, 0.45), P.cream, P.cream], (fill) => sheet(5, fill)),
    clip(sheet(5, P.white), rect(-WIDTH / 2, 72, WIDTH, 40, color)),
    lettering(letters, 0, -91, 14, { color: darken(color, 0.35) }),
    times(id, (index) => star((index - (id - 1) / 2) * 20, 88, 9, P.white)),
  );
}

/** "play1" turns it over, "play2" shows it off and "idle" rests. From grade S on it keeps its halo. */
export function cardSkeleton(grade: CardGrade) {
  // The second ring has shorter rays and is offset by 15 degrees, half the 30 between neighbours.
  // Turning by 30 in "idle" brings both rings back onto themselves, so a repeat shows no jump.
  const rays = [GLOW_RADIUS, GLOW_RADIUS * 0.88].map((reach, index) =>
    ring(
      12,
      path(`M0 0L-14-${reach - 36}L0-${reach}L14-${reach - 36}Z`, { fill: lighten(grade.color, 0.45), opacity: 0.75 }),
      15 * index,
    ),
  );
  // The last two digits are the opacity. Each grade flashes in "play2", but below S the glow then
  // fades out.
  const halo = grade.id >= Grade.S ? 'ffffffff' : 'ffffff00';
  // The slot starts with the back, so "play2" and "idle" turn up the face themselves and do not
  // depend on "play1".
  const faceUp = { attachment: [{ time: 0, name: 'face' }] };
  return skeleton({
    density: 1.5,
    parts: { back, face: face(grade), glow: part(-GLOW_RADIUS, -GLOW_RADIUS, 2 * GLOW_RADIUS, 2 * GLOW_RADIUS, rays) },
    bones: [
      { name: 'root' },
      { name: 'oval', parent: 'root', scaleX: 0.74 },
      { name: 'glow', parent: 'oval' },
      { name: 'card', parent: 'root' },
    ],
    slots: [
      { name: 'glow', bone: 'glow', attachment: 'glow', color: 'ffffff00' },
      { name: 'card', bone: 'card', attachment: 'back', alternatives: ['face'] },
    ],
    animations: {
      play1: {
        bones: {
          card: {
            scale: [
              { time: 0, x: 1, y: 1, curve: EASE },
              { time: TURN_SECONDS / 2, x: 0.02, y: 1.12, curve: EASE },
              { time: TURN_SECONDS, x: 1, y: 1 },
            ],
          },
        },
        slots: { card: { attachment: [{ time: TURN_SECONDS / 2, name: 'face' }] } },
      },
      play2: {
        bones: {
          glow: {
            scale: [
              { time: 0, x: 0.6, y: 0.6 },
              { time: SHOW_SECONDS / 2, x: 1.25, y: 1.25 },
              { time: SHOW_SECONDS, x: 1, y: 1 },
            ],
          },
        },
        slots: {
          card: faceUp,
          glow: {
            color: [
              { time: 0, color: 'ffffffff' },
              { time: SHOW_SECONDS / 2, color: 'ffffffff' },
              { time: SHOW_SECONDS, color: halo },
            ],
          },
        },
      },
      idle: {
        bones: {
          glow: {
            rotate: [
              { time: 0, angle: 0 },
              { time: 2, angle: -30 },
            ],
          },
        },
        slots: { card: faceUp, glow: { color: [{ time: 0, color: halo }] } },
      },
    },
  });
}
