/*
 * Draws a head frame through showDecoration and keeps its id; a missing id is treated as 0.
 */
import { Component } from '@/engine';
import { type DecorationParts, showDecoration } from './showDecoration';

/** The frame around a player's head. */
export class UserInfo_HeadFrame extends Component<DecorationParts> {
  headframeId = 0;

  SetHeadFrameId(frameId = 0, scale?: number): void {
    this.headframeId = frameId;
    showDecoration(this.parts.icon, frameId, scale);
  }
}
