import type { AudioDevice, Sound, Voice } from '../Platform';

const GESTURES = ['pointerup', 'touchend', 'keydown'] as const;

/** One playing sound. It waits, silent, for its samples and for the device. */
class BrowserVoice implements Voice {
  playing = true;
  private gain: GainNode | undefined;
  private source: AudioBufferSourceNode | undefined;

  constructor(
    private readonly loop: boolean,
    private volume: number,
  ) {}

  begin(context: AudioContext, buffer: AudioBuffer): void {
    if (!this.playing) return;
    this.gain = new GainNode(context, { gain: this.volume });
    this.source = new AudioBufferSourceNode(context, { buffer, loop: this.loop });
    this.source.onended = () => this.stop();
    this.source.connect(this.gain).connect(context.destination);
    this.source.start();
  }

  setVolume(volume: number): void {
    this.volume = volume;
    if (this.gain) this.gain.gain.value = volume;
  }

  stop(): void {
    this.playing = false;
    this.source?.stop();
    this.gain?.disconnect();
    this.source = undefined;
  }
}

/** Web Audio. Browsers allow sound only after a gesture: music waits for it, and earlier effects are dropped. */
export class BrowserAudio implements AudioDevice {
  private context: AudioContext | undefined;
  private readonly unlocked: Promise<AudioContext>;
  private readonly buffers = new WeakMap<Sound, Promise<AudioBuffer>>();

  constructor() {
    this.unlocked = new Promise((resolve) => {
      // Every gesture resumes, since a phone call or the lock screen suspends the device again.
      const unlock = () => {
        this.context ??= new AudioContext();
        this.followVisibility();
        resolve(this.context);
      };
      for (const gesture of GESTURES) window.addEventListener(gesture, unlock, { capture: true });
    });
    document.addEventListener('visibilitychange', () => this.followVisibility());
  }

  play(sound: Sound, { loop, volume }: { readonly loop: boolean; readonly volume: number }): Voice {
    const voice = new BrowserVoice(loop, volume);
    if (!loop && (!this.context || document.hidden)) {
      voice.stop();
      return voice;
    }
    this.unlocked
      .then(async (context) => voice.begin(context, await this.decode(context, sound)))
      .catch((error) => {
        voice.stop();
        console.warn(`Cannot play the sound ${sound.name}`, error);
      });
    return voice;
  }

  private decode(context: AudioContext, sound: Sound): Promise<AudioBuffer> {
    // Decoding takes the bytes away, so it gets a copy.
    const buffer = this.buffers.get(sound) ?? context.decodeAudioData(sound.bytes.slice().buffer);
    this.buffers.set(sound, buffer);
    return buffer;
  }

  private followVisibility(): void {
    const change = document.hidden ? this.context?.suspend() : this.context?.resume();
    // A device that refuses is asked again at the next gesture.
    change?.catch(() => {});
  }
}
