import { SpriteFrame, Texture } from '../assets/Asset';
import { assets, pictureUrl } from '../assets/AssetManager';
import type { Color } from '../math/color';
import { platform } from '../platform/Platform';
import { Drawable } from '../scene/Drawable';
import type { Node } from '../scene/Node';

/**
 * How picture and node size relate. `natural`: the node takes the picture's size. `stretch`: the picture fills the
 * node. `contain` and `cover`: it keeps its aspect, centred inside the node's area or cropped to it. `tile`: it repeats.
 */
export type SpriteFit = 'natural' | 'stretch' | 'contain' | 'cover' | 'tile';

/** The pixels at each edge that keep their size when the picture is stretched. */
export interface SliceInsets {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

/**
 * Shows only a part of the picture, from `start` over `range` (both fractions; a negative range runs backwards).
 * Horizontal runs rightwards, vertical upwards, radial counter-clockwise from three o'clock.
 */
export interface SpriteFill {
  readonly kind: 'horizontal' | 'vertical' | 'radial';
  readonly start: number;
  readonly range: number;
}

export interface SpriteOptions {
  /** A picture that ships with the client, such as "icon/rose". */
  readonly picture?: string;
  /** `natural` on a node without a size, otherwise `contain`; a sliced picture stretches. */
  readonly fit?: SpriteFit;
  readonly slice?: SliceInsets;
  readonly fill?: SpriteFill;
  readonly color?: Color;
}

export interface SpriteLoadOptions {
  readonly keepOld?: boolean;
  /** Reports a failure in place of the engine's own log line. */
  readonly onError?: (error: unknown) => void;
}

/** Draws a picture, and holds its texture for as long as it does. */
export class Sprite extends Drawable<SpriteOptions> {
  private shown: SpriteFrame | undefined;
  private fitMode: SpriteFit;
  private filled: SpriteFill | undefined;
  private latestRequest = 0;

  constructor(node: Node, options: SpriteOptions = {}) {
    super(node, options);
    const defaultFit = node.width > 0 ? 'contain' : 'natural';
    this.fitMode = options.fit ?? (options.slice ? 'stretch' : defaultFit);
    this.filled = options.fill;
    if (options.color) this.color = options.color;
    if (options.picture) void this.loadPicture(options.picture);
    this.addCleanup(() => this.show(undefined));
  }

  get frame(): SpriteFrame | undefined {
    return this.shown;
  }

  /** Also overrules any load that is still under way. */
  set frame(value: SpriteFrame | undefined) {
    this.latestRequest++;
    if (this.isValid) this.show(value);
  }

  get fit(): SpriteFit {
    return this.fitMode;
  }

  set fit(value: SpriteFit) {
    this.fitMode = value;
    this.show(this.shown);
  }

  get slice(): SliceInsets | undefined {
    return this.parts.slice;
  }

  get fill(): SpriteFill | undefined {
    return this.filled;
  }

  set fill(value: SpriteFill | undefined) {
    this.filled = value;
    this.redraw();
  }

  /**
   * Shows the picture at a URL. The last one asked for wins, so a recycled cell never ends up with an earlier row's
   * picture. A cached picture shows inside the call; otherwise the sprite is blank meanwhile, unless `keepOld`.
   * Resolves with whether this picture got shown; a failure is logged.
   */
  async load(url: string, { keepOld = false, onError }: SpriteLoadOptions = {}): Promise<boolean> {
    const cached = assets.cached(url, Texture);
    if (cached) {
      this.frame = cached === this.shown?.texture ? this.shown : new SpriteFrame(cached);
      return true;
    }
    const request = ++this.latestRequest;
    const isWanted = () => request === this.latestRequest && this.isValid;
    if (!keepOld) this.show(undefined);
    try {
      const texture = await assets.loadRemote(url, Texture, isWanted);
      const wanted = isWanted();
      if (wanted) this.show(new SpriteFrame(texture));
      else texture.freeIfUnheld();
      return wanted;
    } catch (error) {
      if (onError) onError(error);
      else platform().console.error(`Cannot load the picture ${url}`, error);
      return false;
    }
  }

  /** `load` for a picture that ships with the client. */
  loadPicture(path: string): Promise<boolean> {
    return this.load(pictureUrl(path));
  }

  private show(frame: SpriteFrame | undefined): void {
    frame?.texture.retain();
    this.shown?.texture.release();
    this.shown = frame;
    if (frame && this.fitMode === 'natural') this.node.setSize(frame.width, frame.height);
    this.redraw();
  }
}
