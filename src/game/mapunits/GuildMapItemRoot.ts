import { MapItemRoot } from './MapItemRoot';

/** The unit root of a guild home, which has no fields. */
export class GuildMapItemRoot extends MapItemRoot {
  protected override CreateFieldOrFieldSelect(): void {}

  protected override listenToFields(): void {}
}
