import { Logger } from '@/base/Logger';
import { platform, type RigAttachment, type Skeleton, type SkeletonData, type Texture } from '@/engine';

/** For trying out one skeleton's parts on another. */
export class spineTest {
  /** Gives the target's slot what the source's slot of that name holds now. */
  static async replaceSlot(source: Skeleton, target: Skeleton, slotName: string): Promise<void> {
    const attachment = source.pose?.slot(slotName)?.attachment;
    if (!attachment || !source.data) {
      Logger.Error('源插槽或附件不存在');
      return;
    }
    target.setAttachment(slotName, spineTest.cloneAttachment(attachment, source.data.texture));
  }

  /** The clone keeps its source's region of the picture. The engine reads no other kind of attachment. */
  static cloneAttachment(attachment: RigAttachment, texture: Texture): RigAttachment {
    return { texture, ...attachment };
  }

  static getCopySkeletonData(data: SkeletonData): SkeletonData {
    return data.copy(`${data.name}_copy`, `${data.uuid}_${platform().clock.now()}_copy`);
  }
}
