/**
 * Builds a table of easing curves by name, each turning progress from 0 to 1 into a value that
 * starts at 0 and ends at 1. The table is filled once, when the module loads: plain curves go in
 * as they are, while each family's "In" curve also yields its "Out", "InOut" and "OutIn" forms.
 * Lookups only read from it.
 */
export type EasingFunction = (t: number) => number;

function bounceOut(t: number): number {
  // The factor is 2.75 squared, so neighbouring hops meet at 1: at t = 1 / 2.75 the second one
  // gives 0.25 + 0.75.
  const hop = (center: number, floor: number) => 7.5625 * (t - center / 2.75) ** 2 + floor;
  if (t < 1 / 2.75) return hop(0, 0);
  if (t < 2 / 2.75) return hop(1.5, 0.75);
  return t < 2.5 / 2.75 ? hop(2.25, 0.9375) : hop(2.625, 0.984375);
}

const OVERSHOOT = 1.70158;

/** The "In" curve of each family; the other three forms are mirrored from it. */
const FAMILIES = {
  quad: (t) => t ** 2,
  cubic: (t) => t ** 3,
  quart: (t) => t ** 4,
  quint: (t) => t ** 5,
  sine: (t) => 1 - Math.cos((t * Math.PI) / 2),
  // Without the case for 0 the curve would start at 1 / 1024 instead of 0.
  expo: (t) => (t === 0 ? 0 : 1024 ** (t - 1)),
  circ: (t) => 1 - Math.sqrt(1 - t * t),
  elastic: (t) => (t === 0 ? 0 : 1024 ** (t - 1) * Math.cos((t - 1) * 5 * Math.PI)),
  back: (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
  bounce: (t) => 1 - bounceOut(1 - t),
} satisfies Record<string, EasingFunction>;

const PLAIN = {
  linear: (t) => t,
  smooth: (t) => t * t * (3 - 2 * t),
  fade: (t) => t ** 3 * (t * (6 * t - 15) + 10),
  constant: (t) => (t < 1 ? 0 : 1),
} satisfies Record<string, EasingFunction>;

export type EasingName = keyof typeof PLAIN | `${keyof typeof FAMILIES}${'In' | 'Out' | 'InOut' | 'OutIn'}`;

function joined(first: EasingFunction, second: EasingFunction): EasingFunction {
  // Each half runs its curve over the full 0 to 1 at half height, so both meet at 0.5.
  return (t) => (t < 0.5 ? first(2 * t) / 2 : 0.5 + second(2 * t - 1) / 2);
}

const curves = new Map<string, EasingFunction>(Object.entries(PLAIN));
for (const [family, easeIn] of Object.entries(FAMILIES)) {
  const easeOut: EasingFunction = (t) => 1 - easeIn(1 - t);
  curves.set(`${family}In`, easeIn);
  curves.set(`${family}Out`, easeOut);
  curves.set(`${family}InOut`, joined(easeIn, easeOut));
  curves.set(`${family}OutIn`, joined(easeOut, easeIn));
}

export function easing(name: EasingName): EasingFunction {
  return curves.get(name) ?? PLAIN.linear;
}
