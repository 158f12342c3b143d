import { type BinaryFile, binary } from '../pack';

export interface Voice {
  /** Loudness of the fundamental and of each overtone. */
  readonly harmonics: readonly number[];
  readonly attackSeconds: number;
  /** Time in which the loudness falls to about a third. */
  readonly decaySeconds: number;
}

export interface Note {
  readonly voice: Voice;
  /** MIDI number: 69 is the A of 440 Hz. */
  readonly pitch: number;
  readonly start: number;
  readonly volume: number;
}

const RING_OUT_DECAYS = 6;
const PEAK = 0.6;
const HEADER_BYTES = 44;
const BYTES_PER_SAMPLE = 2;

/** Mixes notes into a mono WAV. What rings past the end sounds at the start, so a loop has no seam. */
export function synthesise(notes: readonly Note[], seconds: number, sampleRate: number): BinaryFile {
  const samples = new Float64Array(Math.round(seconds * sampleRate));
  for (const note of notes) addNote(samples, note, sampleRate);
  return binary('.wav', encodeWav(samples, sampleRate));
}

function addNote(samples: Float64Array, { voice, pitch, start, volume }: Note, sampleRate: number): void {
  const first = Math.round(start * sampleRate);
  const attack = voice.attackSeconds * sampleRate;
  voice.harmonics.forEach((loudness, overtone) => {
    const frequency = 440 * 2 ** ((pitch - 69) / 12) * (overtone + 1);
    if (frequency >= sampleRate / 2) return;
    // Overtones die away sooner, as they do on a plucked string.
    const decay = (voice.decaySeconds * sampleRate) / (overtone + 1);
    const fade = Math.exp(-1 / decay);
    const step = (2 * Math.PI * frequency) / sampleRate;
    let level = volume * loudness;
    for (let index = 0; index < decay * RING_OUT_DECAYS; index++) {
      const at = (first + index) % samples.length;
      samples[at] = (samples[at] ?? 0) + level * Math.min(1, index / attack) * Math.sin(step * index);
      level *= fade;
    }
  });
}

function encodeWav(samples: Float64Array, sampleRate: number): Uint8Array {
  const wav = Buffer.alloc(HEADER_BYTES + samples.length * BYTES_PER_SAMPLE);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(wav.length - 8, 4);
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16); // length of the format chunk
  wav.writeUInt16LE(1, 20); // uncompressed
  wav.writeUInt16LE(1, 22); // one channel
  wav.writeUInt32LE(sampleRate, 24);
  wav.writeUInt32LE(sampleRate * BYTES_PER_SAMPLE, 28);
  wav.writeUInt16LE(BYTES_PER_SAMPLE, 32);
  wav.writeUInt16LE(BYTES_PER_SAMPLE * 8, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(wav.length - HEADER_BYTES, 40);
  const loudest = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), Number.EPSILON);
  samples.forEach((sample, index) => {
    wav.writeInt16LE(Math.round((sample / loudest) * PEAK * 0x7fff), HEADER_BYTES + index * BYTES_PER_SAMPLE);
  });
  return wav;
}
