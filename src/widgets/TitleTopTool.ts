import { localize } from '@/base/localization';
import { type AnyComponent, Component, type Label } from '@/engine';
import type { ButtonHandler, SimpleButton } from './SimpleButton';

export interface TitleTopToolParts {
  readonly txtTitle: Label;
  readonly titleStr: string;
  /** Opens the view's explanation. */
  readonly btnDestructive: SimpleButton;
  /** Currency cells, each of which keeps itself up to date. */
  readonly currencyItem?: readonly AnyComponent[];
}

/** A title bar for full-screen views. */
export class TitleTopTool extends Component<TitleTopToolParts> {
  override onLoad(): void {
    this.parts.txtTitle.text = localize(this.parts.titleStr);
  }

  RegisterClickEvent(handler: ButtonHandler<unknown>, target: object): void {
    this.parts.btnDestructive.RegisterClickFunction(handler, target);
  }
}
