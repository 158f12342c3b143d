import { Texture as GpuTexture, ImageSource } from 'pixi.js';
import type { Texture } from '../assets/Asset';
import type { Size } from '../math/Vec2';
import { type Brush, createCanvas, paintPicture } from '../platform/browser/canvas';
import type { DecodedImage } from '../platform/Platform';
import { Signal } from '../scene/Signal';
import { luminance } from './Patch';

/** Paintings that nobody shows are kept up to this many pixels, so that a scrolled list or a tab finds its own again. */
const MOST_IDLE_PIXELS = 1_000_000;
const LONGEST_SIDE = 4096;

interface Painting {
  readonly key: string;
  readonly texture: GpuTexture;
  readonly pixels: number;
  users: number;
}

/** Everything on the GPU: pictures, their grey copies, and the boxes and texts that are painted on demand. */
export class Textures {
  private readonly colored = new WeakMap<Texture, GpuTexture>();
  private readonly grayed = new WeakMap<Texture, GpuTexture>();
  private readonly paintingsByKey = new Map<string, Painting>();
  private readonly paintings = new Map<GpuTexture, Painting>();
  /** Oldest first. */
  private readonly idle = new Set<Painting>();
  private idlePixels = 0;
  private pictureCount = 0;

  /** A texture that was drawn blank has got its picture. */
  readonly arrived = new Signal();
  /** Canvas pixels per design unit. */
  density = 1;

  /** How many pictures and paintings are held, idle paintings aside. */
  get inUse(): number {
    return this.pictureCount + this.paintings.size - this.idle.size;
  }

  /** A picture stays on the GPU until its asset is freed. */
  picture(asset: Texture, gray: boolean): GpuTexture {
    const cache = gray ? this.grayed : this.colored;
    const known = cache.get(asset);
    if (known) return known;
    const { image } = asset;
    if (!image.bitmap) return GpuTexture.EMPTY;
    const isClosed = image.bitmap.width === 0;
    const blank = () => createCanvas(image.width, image.height).canvas;
    const texture = upload(isClosed ? blank() : pixelsOf(image.bitmap, gray), true);
    if (isClosed) void this.refill(texture, image, gray);
    cache.set(asset, texture);
    this.pictureCount++;
    asset.freed.once(() => {
      cache.delete(asset);
      this.pictureCount--;
      texture.source.unload();
    });
    return texture;
  }

  private async refill({ source }: GpuTexture, image: DecodedImage, gray: boolean): Promise<void> {
    image.bitmap = await image.decodeAgain?.();
    if (!image.bitmap) return;
    source.resource = pixelsOf(image.bitmap, gray);
    source.update();
    this.arrived.emit();
  }

  /** The texture for a key, painted if need be. `paint` works in design units, from the top left corner. */
  painting(name: string, size: Size, paint: (context: Brush) => void): GpuTexture {
    const key = `${this.density}|${name}`;
    const known = this.paintingsByKey.get(key);
    if (known) return known.texture;
    const toPixels = (units: number) => Math.min(LONGEST_SIDE, Math.max(1, Math.round(units * this.density)));
    const [width, height] = [toPixels(size.width), toPixels(size.height)];
    const picture = paintPicture(width, height, (context) => {
      context.scale(width / size.width, height / size.height);
      paint(context);
    });
    const painting = { key, texture: upload(picture, false), pixels: width * height, users: 0 };
    this.paintingsByKey.set(key, painting);
    this.paintings.set(painting.texture, painting);
    this.setIdle(painting, true);
    return painting.texture;
  }

  /** The next length in design units that is a whole number of pixels. */
  wholePixels(units: number): number {
    return Math.ceil(units * this.density) / this.density;
  }

  /** Counts the views that show a painting; any other texture is ignored. */
  countUser(texture: GpuTexture, change: 1 | -1): void {
    const painting = this.paintings.get(texture);
    if (!painting) return;
    painting.users += change;
    this.setIdle(painting, painting.users === 0);
  }

  /** Frees the paintings that have been idle for longest. */
  trim(): void {
    for (const painting of this.idle) {
      if (this.idlePixels <= MOST_IDLE_PIXELS) return;
      this.setIdle(painting, false);
      this.paintingsByKey.delete(painting.key);
      this.paintings.delete(painting.texture);
      const { source } = painting.texture;
      source.unload();
      if (source.resource instanceof ImageBitmap) source.resource.close();
    }
  }

  private setIdle(painting: Painting, idle: boolean): void {
    if (idle === this.idle.has(painting)) return;
    if (idle) this.idle.add(painting);
    else this.idle.delete(painting);
    this.idlePixels += idle ? painting.pixels : -painting.pixels;
  }
}

export function upload(resource: ImageBitmap | HTMLCanvasElement, mipmaps: boolean): GpuTexture {
  return new GpuTexture({ source: new ImageSource({ resource, autoGenerateMipmaps: mipmaps, scaleMode: 'linear' }) });
}

function pixelsOf(bitmap: ImageBitmap, gray: boolean): ImageBitmap | HTMLCanvasElement {
  return gray ? grayCopy(bitmap) : bitmap;
}

function grayCopy(bitmap: ImageBitmap): HTMLCanvasElement {
  const context = createCanvas(bitmap.width, bitmap.height);
  context.drawImage(bitmap, 0, 0);
  const image = context.getImageData(0, 0, bitmap.width, bitmap.height);
  const { data } = image;
  for (let at = 0; at < data.length; at += 4) {
    const level = luminance(data[at] ?? 0, data[at + 1] ?? 0, data[at + 2] ?? 0);
    data[at] = level;
    data[at + 1] = level;
    data[at + 2] = level;
  }
  context.putImageData(image, 0, 0);
  return context.canvas;
}
