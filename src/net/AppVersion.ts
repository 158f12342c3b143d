import { settings } from './settings';

const [bigV = 0, midV = 0, smallV = 0, buildV = 0] = settings.version.split('.').map(Number);

/** The application's version in the forms that the screen, the servers and the CDN use. */
export class AppVersion {
  static readonly bigV = bigV;
  static readonly midV = midV;
  static readonly smallV = smallV;
  static readonly buildV = buildV;

  /** "1.0.6.256": shown on the launcher. */
  static readonly VersionFull = settings.version;
  /** "1.0.6": sent with every request. */
  static readonly Version = [bigV, midV, smallV].join('.');
  /** "1_0_6": the version folder of the CDN. */
  static readonly Version_UnderLine = [bigV, midV, smallV].join('_');
}
