import { Component, type Node } from '@/engine';

/** The mark of a flower's job. `jobs` holds one picture for each, from job 1 on. */
export class FlowerBook_jobs extends Component<{ readonly jobs: readonly Node[] }> {
  /** An unknown job shows none. */
  setData(jobValue: number): void {
    for (const [index, picture] of this.parts.jobs.entries()) picture.active = index + 1 === jobValue;
  }
}
