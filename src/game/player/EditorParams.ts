/** What the name and signature editors are opened with. */
export interface EditorParams {
  /** Called on `tar` once the server has accepted the change. */
  readonly okFunc: () => void;
  /** The text as it is now. */
  readonly str?: string;
  readonly tar: object;
}
