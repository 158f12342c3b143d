import { Component, type Node } from '@/engine';
import type { SimpleButton } from './SimpleButton';

/** `go` leads to where the goal is reached; `locked` is an unreached goal that has no such place. */
export type ClaimState = 'locked' | 'go' | 'claim' | 'claimed';

export interface ClaimButtonParts {
  readonly lockedMark: Node;
  readonly goBtn: SimpleButton;
  readonly claimBtn: SimpleButton;
  readonly claimedMark: Node;
}

/** The end of a reward's row: it shows one of four things, by how far the player has come. */
export class ClaimButton extends Component<ClaimButtonParts> {
  readonly goBtn = this.parts.goBtn;
  readonly claimBtn = this.parts.claimBtn;
  onGo: (() => void) | undefined;
  onClaim: (() => void) | undefined;
  private current: ClaimState = 'go';

  constructor(node: Node, parts: ClaimButtonParts) {
    super(node, parts);
    parts.goBtn.RegisterClickFunction(() => this.onGo?.(), this);
    parts.claimBtn.RegisterClickFunction(() => this.onClaim?.(), this);
    this.state = this.current;
  }

  get state(): ClaimState {
    return this.current;
  }

  set state(state: ClaimState) {
    this.current = state;
    this.parts.lockedMark.active = state === 'locked';
    this.goBtn.node.active = state === 'go';
    this.claimBtn.node.active = state === 'claim';
    this.parts.claimedMark.active = state === 'claimed';
  }
}
