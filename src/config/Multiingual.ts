import { Component, type Label } from '@/engine';

/** Pairs a label with a text key. It only holds the two; whoever attaches it sets the text. */
export class Multiingual extends Component {
  txtLabel: Label | null = null;
  strKey: string | null = null;
}
