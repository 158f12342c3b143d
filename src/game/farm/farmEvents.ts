import type { PlantData } from './PlantData';

declare module '@/base/EventID' {
  interface EventPayloads {
    /** The records that have changed or ripened. */
    [EventID.MAP_PLANT_UPDATE]: { Params1: readonly PlantData[] };
    /** The number of the field that was bought. */
    [EventID.MAP_FIELD_UNLOCK]: { Params1: number };
    /** Whether a field is selected. */
    [EventID.MAP_FIELD_SELECT]: { Params1: boolean };
    /** The item id of the card. */
    [EventID.FLOWERCULTIVATE_FLOWERCARD_CHOOSE]: { Params1: number };
  }
}
