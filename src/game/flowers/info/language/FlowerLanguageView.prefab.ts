/*
 * Builds the card that shows a flower's name above its description, and hands both labels, still
 * empty, to `FlowerLanguageView`, which writes them when the view is entered.
 */
import { InputBlocker, prefab } from '@/engine';
import { at, backdrop, column, divider, fullScreen, label, picture, richText, space, text } from '@/widgets/kit';
import { FlowerLanguageView } from './FlowerLanguageView';

export default prefab(() => {
  const txtFlowerName = label('', { ...text.accent, size: 52 });
  // Wraps at 400 to stay within the 620 wide picture.
  const txtFlowerDes = richText('', { size: 32, width: 400, overflow: 'wrap' });
  const words = column({ gap: space.m }, label('花语笺', text.small), txtFlowerName, divider(240), txtFlowerDes);
  const card = picture('art/flowers/letter', 620, 720)
    .node.add(at(words, 0, space.s))
    .with(InputBlocker);
  return fullScreen(backdrop(), card).with(FlowerLanguageView, { txtFlowerName, txtFlowerDes });
});
