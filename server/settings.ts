import { settings as client } from '@/net/settings';
import type { Mood } from './core/Neighbours';

export interface StandInSettings {
  readonly signSuffix: string;
  /** What a login without a channel must present. */
  readonly devLogin: { readonly token: string; readonly salt: string };
  /** How many made-up neighbours a new world starts with. */
  readonly samplePlayers: number;
  /** How much they do at first. */
  readonly neighbours: Mood;
  /** Serves the developer console's calls, with which any player can cheat. */
  readonly developerTools: boolean;
  readonly maxUploadBytes: number;
  readonly maxFrameLength: number;
  /** How long pushes trail their reply. The two use different connections, so a real network needs some slack. */
  readonly pushLagMs: number;
}

/** The secrets come from the same environment variables as the client's, so one setting serves both sides. */
export const defaultSettings: StandInSettings = {
  signSuffix: client.signSuffix,
  devLogin: client.devLogin,
  samplePlayers: 60,
  neighbours: 'answering',
  developerTools: false,
  maxUploadBytes: 64 * 1024,
  maxFrameLength: 4096,
  pushLagMs: 0,
};
