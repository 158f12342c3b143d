/** The place for SDK set-up that must come before the launcher's code. The families we use today start later. */
export class SDKIniter {
  static InitSDK(done: () => void): void {
    done();
  }
}
