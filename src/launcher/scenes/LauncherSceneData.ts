import type { ProjectFile } from '../ProjectInfo';
import { ZqCore } from '../ZqCore';
import { SceneDataBase } from './SceneDataBase';

/** The launcher scene's data; it brings in the project's settings. */
export class LauncherSceneData extends SceneDataBase {
  readonly bundleName = 'ab_launcherscene';
  readonly sceneName = 'LauncherScene';

  /** Resolves with the load's error, if there was one. */
  override afterLoadScene(): Promise<Error | undefined> {
    return new Promise((resolve) => {
      this.Loader.loadJson('project', (error, project) => {
        // The file ships with this code.
        if (project) ZqCore.ProjectInfo.SetInfo(project.json as ProjectFile);
        resolve(error);
      });
    });
  }
}
