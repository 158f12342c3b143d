import { AudioClip, AudioSource, assets, Component, isValid, Node, patiently } from '@/engine';
import { Logger } from './Logger';
import { makePersistent } from './NodeUtil';
import { Storage_key, StorageUtil } from './StorageUtil';

/** The names of the clips, which lie in the folder "sounds" of the built-in bundle. */
export interface AudioCtrlParts {
  readonly musics: readonly string[];
  readonly sounds: readonly string[];
}

const POOL_SIZE = 5;

/**
 * Plays the music and the sound effects. Effects are fetched at the start and music when it is first played, so no
 * screen waits for sound; an effect that has not arrived yet is skipped.
 */
export class AudioCtrl extends Component<AudioCtrlParts> {
  /** 1 or 0, as the settings say. */
  static musicVolume = 1;
  static soundVolume = 1;
  private static live: AudioCtrl | undefined;

  static get Instance(): AudioCtrl {
    if (!AudioCtrl.live) throw new Error('AudioCtrl is used before the launcher has added it');
    return AudioCtrl.live;
  }

  private readonly clips = new Map<string, AudioClip>();
  private readonly music = this.addSource('Music');
  private readonly pool = Array.from({ length: POOL_SIZE }, (_, index) => this.addSource(`Sfx${index}`));
  private wantedMusic: string | undefined;

  /** Loops the clip from its beginning. An unknown name leaves what plays alone. */
  static playMusic(name: string): void {
    void AudioCtrl.live?.startMusic(name);
  }

  static stopMusic(): void {
    if (!AudioCtrl.live) return;
    AudioCtrl.live.wantedMusic = undefined;
    AudioCtrl.live.music.stop();
  }

  /** When every source is busy, the first is cut off. */
  static playSfx(name: string, volume = 1): void {
    const clip = AudioCtrl.live?.clips.get(name);
    if (!AudioCtrl.live || !clip) return;
    const { pool } = AudioCtrl.live;
    (pool.find((source) => !source.playing) ?? pool[0])?.play(clip, volume);
  }

  /** Overrules the settings until they are applied again. */
  static muteAll(mute: boolean): void {
    if (!AudioCtrl.live) return;
    for (const source of [AudioCtrl.live.music, ...AudioCtrl.live.pool]) source.volume = mute ? 0 : 1;
  }

  static UpdateMusicVolume(): void {
    if (AudioCtrl.live) AudioCtrl.live.music.volume = AudioCtrl.musicVolume;
  }

  static UpdateSoundVolume(): void {
    for (const source of AudioCtrl.live?.pool ?? []) source.volume = AudioCtrl.soundVolume;
  }

  override onLoad(): void {
    if (isValid(AudioCtrl.live)) Logger.info('已经拥有一个AudioCtrl请注意！');
    AudioCtrl.live = this;
    makePersistent(this.node, 'AudioCtrl');
    this.music.loop = true;
    this.UpdateSoundVolume();
    for (const name of this.parts.sounds) void this.fetchClip(name);
  }

  /** Reads both settings again and applies them. */
  UpdateSoundVolume(): void {
    AudioCtrl.musicVolume = StorageUtil.GetBool(Storage_key.Setting_Music, true) ? 1 : 0;
    AudioCtrl.soundVolume = StorageUtil.GetBool(Storage_key.Setting_Sound_Effect, true) ? 1 : 0;
    AudioCtrl.UpdateMusicVolume();
    AudioCtrl.UpdateSoundVolume();
  }

  /** A clip of the built-in bundle, or nothing when it cannot be loaded. */
  async loadClip1(path: string): Promise<AudioClip | undefined> {
    try {
      const bundle = await assets.loadBundle('resources');
      return await patiently(
        () => bundle.load(path, AudioClip),
        () => this.isValid,
      );
    } catch {
      Logger.Error(`[AudioMgr] loadClip failed: ${path}`);
      return undefined;
    }
  }

  private async startMusic(name: string): Promise<void> {
    if (!this.parts.musics.includes(name) && !this.parts.sounds.includes(name)) return;
    this.wantedMusic = name;
    const clip = this.clips.get(name) ?? (await this.fetchClip(name));
    if (clip && this.wantedMusic === name) this.music.play(clip);
  }

  private async fetchClip(name: string): Promise<AudioClip | undefined> {
    const clip = await this.loadClip1(`sounds/${name}`);
    if (clip) this.clips.set(name, clip.retain());
    return clip;
  }

  private addSource(name: string): AudioSource {
    const holder = new Node(name);
    this.node.addChild(holder);
    return holder.addComponent(AudioSource);
  }
}
