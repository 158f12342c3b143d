/*
 * Composes the background music and two effects as lists of notes and has them synthesised into
 * WAV files. `run` turns pitches into timed notes, and the bars are laid end to end by their
 * number.
 */
import { defineContent } from '../pack';
import { type Note, synthesise, type Voice } from './synth';

const MUSIC_BOX: Voice = { harmonics: [1, 0.22, 0.06], attackSeconds: 0.008, decaySeconds: 0.5 };
const HARP: Voice = { harmonics: [1, 0.35, 0.12], attackSeconds: 0.02, decaySeconds: 0.7 };
const TAP: Voice = { harmonics: [1, 0.3], attackSeconds: 0.002, decaySeconds: 0.018 };
const CHIME: Voice = { harmonics: [1, 0.15], attackSeconds: 0.006, decaySeconds: 0.06 };

/** The music holds nothing high, so a low rate keeps the download small. */
const MUSIC_RATE = 8000;
const EFFECT_RATE = 22_050;
const BEAT_SECONDS = 0.62;
const BEATS_PER_BAR = 3;
/**
 * As a marker it takes the place of MIDI pitch 0, which `run` can therefore never play.
 */
const REST = 0;

/** A pentatonic waltz: for each bar, a broken chord in beats and the tune in half beats. */
const BARS = [
  { chord: [48, 55, 64], tune: [76, REST, 79, REST, 81, 79] },
  { chord: [45, 52, 60], tune: [76, REST, REST, 74, 72, REST] },
  { chord: [53, 57, 60], tune: [69, REST, 72, REST, 74, 76] },
  { chord: [43, 55, 62], tune: [74, REST, REST, REST, 67, REST] },
  { chord: [48, 55, 64], tune: [76, REST, 79, REST, 84, 81] },
  { chord: [53, 57, 60], tune: [81, REST, REST, 79, 76, REST] },
  { chord: [43, 55, 62], tune: [74, REST, 76, 74, 69, REST] },
  { chord: [48, 55, 64], tune: [72, REST, REST, REST, REST, REST] },
];

function run(voice: Voice, pitches: readonly number[], start: number, step: number, volume = 1): Note[] {
  // Start times are set before the rests are dropped, so a rest keeps its place: in 76, REST, 79
  // the last note starts two steps in.
  return pitches
    .map((pitch, index) => ({ voice, pitch, start: start + index * step, volume }))
    .filter(({ pitch }) => pitch !== REST);
}

/**
 * A bar lasts 1.86 seconds, so the eight make a loop of 14.88.
 */
const barSeconds = BEAT_SECONDS * BEATS_PER_BAR;
const waltz = BARS.flatMap(({ chord, tune }, bar) => [
  ...run(HARP, chord, bar * barSeconds, BEAT_SECONDS, 0.5),
  ...run(MUSIC_BOX, tune, bar * barSeconds, BEAT_SECONDS / 2),
]);

/**
 * Each effect outlasts its final note, so nothing wraps round to its start: the click's ends by
 * about 0.128 of 0.14 seconds, the chime's by 0.46 of 0.48.
 */
export default defineContent({
  bundles: {
    resources: {
      'sounds/bgm': synthesise(waltz, BARS.length * barSeconds, MUSIC_RATE),
      'sounds/click': synthesise(run(TAP, [79, 86], 0, 0.02), 0.14, EFFECT_RATE),
      'sounds/openview': synthesise(run(CHIME, [76, 81, 88], 0, 0.05), 0.48, EFFECT_RATE),
    },
  },
});
