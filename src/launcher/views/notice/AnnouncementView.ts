import { AudioCtrl } from '@/base/AudioCtrl';
import { showRemotePicture } from '@/base/ResLoadUtil';
import type { Button, RichText, Sprite } from '@/engine';
import { NetConfig } from '@/net/NetConfig';
import { UIViewBase } from '@/ui/UIViewBase';
import type { ViewType } from '@/ui/ViewType';

declare module '@/ui/ViewType' {
  interface ViewParams {
    [ViewType.AnnouncementView]: readonly [richText: string];
  }
}

export interface AnnouncementParts {
  readonly imgTitle: Sprite;
  /** The title picture's key among the CDN's view pictures; with none, `imgTitle` stays as the prefab has it. */
  readonly title_res_url: string;
  readonly txtDes: RichText;
  readonly closers: readonly Button[];
}

/** The notice from the CDN, under its title picture. The main menu opens it. */
export class AnnouncementView extends UIViewBase<AnnouncementParts, ViewType.AnnouncementView> {
  protected override readonly useViewAnim = true;

  override OnEnterStart(): void {
    const { closers, imgTitle, title_res_url, txtDes } = this.parts;
    for (const closer of closers) closer.clicked.on(() => this.Close());
    if (title_res_url) void showRemotePicture(imgTitle, NetConfig.uiview_res_full(title_res_url));
    txtDes.text = this.GetParam()[0];
  }

  Close(): void {
    AudioCtrl.playSfx('click');
    this.SelfClose();
  }
}
