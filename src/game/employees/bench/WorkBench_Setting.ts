import { Component } from '@/engine';

/** The bench's settings tab. It only shows its captions: storing water and assigning work have no screen yet. */
export class WorkBench_Setting extends Component {}
