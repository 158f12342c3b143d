/*
 * Draws one stop of the chapter's path: its names, its cleared or ahead look, its side, and the
 * line to the next stop. SetData does it all from the level and its index in the list. Progress is
 * read from the area's active level each time, so a refresh of the list is enough to move the cart
 * on.
 */
import { tlan } from '@/config/tlan';
import { GameLogic } from '@/core/GameLogic';
import { Component, type Label, type Node, type Sprite } from '@/engine';
import type { SimpleButton } from '@/widgets/SimpleButton';
import type { PveLevelModel } from '../PveLevelModel';

type ByState = readonly [cleared: string, ahead: string];

export interface PveLevelItemParts {
  /** Only shows the level's name: the challenge is made from the bottom panel. */
  readonly btn: SimpleButton;
  readonly btnImg: Sprite;
  readonly currImg: Node;
  readonly lineBoxLift: Node;
  readonly line: Sprite;
  readonly chaterLabal: Label;
  readonly btnSprites: ByState;
  readonly lineSprites: ByState;
}

const TEXT_COLORS: ByState = ['#7CA4C7ff', '#E1A344'];
const LEFT = { position: { x: -217, y: -68 }, lineScale: 1 };
const RIGHT = { position: { x: 212, y: -68 }, lineScale: -1 };

/** One level on a chapter's zigzag path. */
export class PveLevelItem extends Component<PveLevelItemParts> {
  SetData(level: PveLevelModel, index: number): void {
    const { chaterLabal, btn, lineBoxLift } = this.parts;
    const chapter = GameLogic.Modules.Pve.getChapterData(level.chapterId);
    if (chapter?.ChapterCfg) chaterLabal.text = tlan(chapter.ChapterCfg.chapter_name);
    btn.SetLabal(tlan(level.levelCfg.level_name));
    // The chapter's last level has no next stop for the line to lead to.
    lineBoxLift.active = level.levelId !== chapter?.Levels.at(-1)?.levelId;
    this.updateActive(level);
    this.updatePos(index);
  }

  private updateActive({ AreaId, levelId }: PveLevelModel): void {
    const { btn, btnImg, btnSprites, line, lineSprites, chaterLabal, currImg } = this.parts;
    const current = GameLogic.Modules.Pve.getActiveLevel(AreaId) ?? 0;
    // Ids grow along the path, so with 10002003 active, 10002002 is cleared, while 10002003 and
    // 10002004 both count as ahead. The cart stands on 10002003 alone. Without an active level 0
    // is used, and no level is cleared.
    const state = current > levelId ? 0 : 1;
    chaterLabal.color = TEXT_COLORS[state];
    if (btn.btnLabel) btn.btnLabel.color = TEXT_COLORS[state];
    void btnImg.loadPicture(btnSprites[state]);
    void line.loadPicture(lineSprites[state]);
    currImg.active = current === levelId;
  }

  private updatePos(index: number): void {
    const side = index % 2 === 0 ? LEFT : RIGHT;
    this.parts.btn.node.position = side.position;
    // A stop on the right mirrors the line, so that it leads back to the left.
    this.parts.lineBoxLift.setScale(side.lineScale, 1);
  }
}
