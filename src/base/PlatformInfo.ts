import { platform } from '@/engine';

/** Which kind of platform the client runs on. Inside a host app both flags are false. */
export class PlatformInfo {
  /** The engine has no mini-game platform. */
  get IsWX(): boolean {
    return false;
  }

  get IsWeb(): boolean {
    return platform().host === undefined;
  }
}
