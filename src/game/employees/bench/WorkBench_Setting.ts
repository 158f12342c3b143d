import { Component } from '@/engine';

/** The bench's settings tab. It only shows its captions: storing water and assigning work have no screen. */
export class WorkBench_Setting extends Component {}
