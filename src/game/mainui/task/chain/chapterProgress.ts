import type { CJ_taskmain } from '@/config/CJ_ConfigFile';

/** What marks a step on its chapter's bar. */
export enum Milestone {
  None = 0,
  Story = 1,
  Reward = 2,
}

type Step = Pick<CJ_taskmain, 'id' | 'chapterid' | 'rewardtype'>;

export interface ChapterProgress<S extends Step> {
  /** Steps claimed, and steps in all. */
  readonly done: number;
  readonly length: number;
  /** The next milestone and its place in the chapter, from 1. */
  readonly milestone?: { readonly step: S; readonly place: number };
}

/** A step counts once it is claimed, which the current one is only at the end of the whole chain. */
export function chapterProgress<S extends Step>(
  steps: readonly S[],
  current: S,
  isClaimed: boolean,
): ChapterProgress<S> {
  const chapter = steps.filter(({ chapterid }) => chapterid === current.chapterid);
  const step = chapter.find(({ id, rewardtype }) => rewardtype && (isClaimed ? id > current.id : id >= current.id));
  return {
    done: chapter.indexOf(current) + Number(isClaimed),
    length: chapter.length,
    milestone: step && { step, place: chapter.indexOf(step) + 1 },
  };
}
