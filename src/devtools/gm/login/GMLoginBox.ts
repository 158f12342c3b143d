/*
 * Shows the current open id for editing and, on login, passes it on before calling back to the
 * owning view.
 */
import { type Button, Component, type EditBox } from '@/engine';
import { UUID } from '@/net/UUID';

/** The open id to log in with, and the login button. */
export class GMLoginBox extends Component<{ readonly editBox: EditBox; readonly loginBtn: Button }> {
  private callback: (() => void) | undefined;

  override start(): void {
    this.parts.editBox.text = UUID.GetOpenID();
    this.addCleanup(this.parts.loginBtn.clicked.on(() => this.onLogin()));
  }

  /**
   * Binds the callback to its target, so a plain method can be passed. A second call replaces the
   * first.
   */
  setCallBack(callback: () => void, target: object): void {
    this.callback = callback.bind(target);
  }

  private onLogin(): void {
    const { text } = this.parts.editBox;
    // A blank field skips this step, but the login still goes on. Text that is not blank is passed
    // untrimmed.
    if (text.trim() !== '') UUID.CheckOpenID(text);
    this.callback?.();
  }
}
