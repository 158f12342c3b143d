import { Component } from '@/engine';

/** Marks a node with whether its move is to start as it loads. It plays nothing itself. */
export class UITweenMove extends Component {
  playOnAwake = false;
}
