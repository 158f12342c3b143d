import { UILayerEnum } from '../UILayer';
import { ViewType } from '../ViewType';

/** Which loader holds a view's prefab. */
export enum ResLoaderType {
  FromScene = 0,
  FromGlobal = 1,
}

/** What a bundle's record says of all its views. */
export interface BundleSettings {
  readonly bundleName: string;
  readonly layer: UILayerEnum;
  readonly resLoader: ResLoaderType;
  readonly addblock?: boolean;
}

/** A record of "viewInfo": bundle, loader, layer, path and input block. Zero, false and empty override nothing. */
export interface ViewRecord {
  readonly b?: string;
  readonly r?: ResLoaderType;
  readonly l?: UILayerEnum | 0;
  readonly p?: string;
  readonly addblock?: boolean;
}

/** Where a view's prefab lies and where the view goes. */
export class ViewConfig {
  private bundle: string;
  private path: string;
  private layer = UILayerEnum.Panel;
  private loader = ResLoaderType.FromScene;
  private blocksInput = false;

  constructor(readonly viewType: ViewType) {
    this.bundle = `ab_${ViewType[viewType]}`;
    this.path = `${ViewType[viewType]}.prefab`;
  }

  get bundleName(): string {
    return this.bundle;
  }

  get Path(): string {
    return this.path;
  }

  get Layer(): UILayerEnum {
    return this.layer;
  }

  get ResLoaderType(): ResLoaderType {
    return this.loader;
  }

  /** Whether the view's root is given an input block as it enters. */
  get Addblock(): boolean {
    return this.blocksInput;
  }

  SetBundleJson(settings: BundleSettings): void {
    this.bundle = settings.bundleName;
    this.layer = settings.layer;
    this.loader = settings.resLoader;
    this.blocksInput = settings.addblock ?? false;
  }

  SetViewJson(record: ViewRecord): void {
    this.bundle = record.b || this.bundle;
    this.loader = record.r || this.loader;
    this.layer = record.l || this.layer;
    this.path = record.p || this.path;
    this.blocksInput = record.addblock || this.blocksInput;
  }
}
