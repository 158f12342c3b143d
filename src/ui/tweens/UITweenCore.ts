import { Component } from '@/engine';

/** Marks a node with the wait before its tween plays. It plays nothing itself. */
export class UITweenCore extends Component {
  /** Whole seconds. */
  delay = 0;
}
