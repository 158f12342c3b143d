/*
 * Plays clips through the platform's audio and keeps the current voice, so that it can be stopped
 * or made louder later.
 */
import type { AudioClip } from '../assets/Asset';
import { platform, type Voice } from '../platform/Platform';
import { Component } from '../scene/Component';

/** Plays one clip at a time. */
export class AudioSource extends Component {
  /**
   * Read when `play` starts a clip; a later change does not reach the current voice.
   */
  loop = false;
  private level = 1;
  private clipVolume = 1;
  private voice: Voice | undefined;

  get playing(): boolean {
    return this.voice?.playing ?? false;
  }

  get volume(): number {
    return this.level;
  }

  set volume(value: number) {
    this.level = value;
    // Keeps the clip's share: source 0.5 and clip 0.8 give 0.4.
    this.voice?.setVolume(value * this.clipVolume);
  }

  /** Replaces what plays; `clipVolume` is relative to the source's own volume. */
  play(clip: AudioClip, clipVolume = 1): void {
    this.stop();
    this.clipVolume = clipVolume;
    this.voice = platform().audio.play(clip, { loop: this.loop, volume: this.level * clipVolume });
  }

  stop(): void {
    this.voice?.stop();
    this.voice = undefined;
  }

  override onDestroy(): void {
    this.stop();
  }
}
