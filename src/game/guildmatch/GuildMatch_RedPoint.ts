import { Guild_RedPoint } from '@/game/guild/Guild_RedPoint';
import { GuildMatchManager } from './GuildMatchManager';

enum Subject {
  BoardTask = 1,
  Box = 2,
}

/** The guild's badge, narrowed to one board task or one box. A new subject shows at the next check. */
export class GuildMatch_RedPoint extends Guild_RedPoint {
  private type = Subject.BoardTask;
  /** A row of `task`. */
  private redId = 0;
  private progressId = 0;

  SetTaskId(id: number): void {
    this.redId = id;
    this.type = Subject.BoardTask;
  }

  SetProgressId(id: number): void {
    this.progressId = id;
    this.type = Subject.Box;
  }

  override GetCondi6(): boolean {
    return this.type === Subject.BoardTask && GuildMatchManager.Instance.GetSelfTaskDoneByTaskID(this.redId);
  }

  override GetCondi8(): boolean {
    return this.type === Subject.Box && GuildMatchManager.Instance.GetTaskProgressDoneByID(this.progressId);
  }
}
