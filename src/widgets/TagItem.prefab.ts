/*
 * Builds a tag whose text lies inside its picture, narrower by `space.m` and empty until `SetTag`
 * fills it.
 */
import { pictureSlot, richText, space, text } from './kit';
import { TagItem } from './TagItem';

export function wordTag({ width = 110, height = 44 } = {}): TagItem {
  const bg = pictureSlot(width, height, { fit: 'stretch' });
  const txtName = richText('', { ...text.overlaySmall, width: width - space.m });
  return bg.node.add(txtName.node).addComponent(TagItem, { bg, txtName });
}
