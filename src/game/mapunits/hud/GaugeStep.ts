/** The steps of the gauge that fills while a unit is held. */
export enum GaugeStep {
  Start = 0,
  Progress = 1,
  End = 2,
}
