/** The only level at which the newcomer script runs. */
export const NEWCOMER_LEVEL = 1;

/** How far the newcomer script has come. */
export enum RookieStep {
  Step0 = 0,
  Step1Rename = 1,
  Step2Guide = 2,
  Step3Finish = 3,
}
