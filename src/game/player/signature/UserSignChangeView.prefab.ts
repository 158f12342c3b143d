/*
 * Builds the signature dialog, a multiline field with a character counter inside it and a button
 * to publish.
 */
import { prefab } from '@/engine';
import { button, dialog, editBox, label, named, pin, space, text } from '@/widgets/kit';
import { SIGNATURE_MAX_LENGTH } from '../nameRules';
import { UserSignChangeView } from './UserSignChangeView';

export default prefab(() => {
  const field = named(
    'signatureField',
    editBox({ width: 540, height: 170, mode: 'multiline', maxLength: SIGNATURE_MAX_LENGTH }),
  );
  const numLabel = pin(label('', text.small), { right: space.m, bottom: space.s });
  const okBtn = button('发布');
  // Belongs to the field's node, so the pin places it in the field's lower right corner.
  field.node.add(numLabel.node);
  return dialog(
    { title: '个性签名', contentWidth: 540 },
    label('写一句话，让来访的花友认识你', text.small),
    field,
    okBtn,
  ).with(UserSignChangeView, { editBox: field, numLabel, okBtn });
});
