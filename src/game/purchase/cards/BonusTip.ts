import { tlan } from '@/config/tlan';
import { Component, type Node } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';

export interface BonusTipParts {
  /** Covers the page. */
  readonly btnBack: SimpleButton;
  readonly bubble: Node;
  /** Its lines. */
  readonly content: Node;
  /** Builds one line. */
  readonly item: (text: string) => Node;
}

/** Beside which card's panel the tip stands. */
export enum BonusTipType {
  Upper = 1,
  Lower = 2,
}

const PLACES = { [BonusTipType.Upper]: { x: -54, y: 380 }, [BonusTipType.Lower]: { x: -54, y: -221 } };

/** Lists what a card entitles to. */
export class BonusTip extends Component<BonusTipParts> {
  InitTip(type: BonusTipType, descriptionKey: string): void {
    const { btnBack, bubble, content, item } = this.parts;
    btnBack.RegisterClickFunction(this.OnBack_ClickCallBack, this);
    bubble.position = PLACES[type];
    content.add(...tlan(descriptionKey).split('#').map(item));
    this.node.active = true;
  }

  private OnBack_ClickCallBack(): void {
    this.node.active = false;
    this.parts.content.destroyAllChildren();
  }
}
