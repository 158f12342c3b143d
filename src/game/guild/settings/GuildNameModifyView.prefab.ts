import { prefab } from '@/engine';
import { NAME_MAX_LENGTH } from '@/game/player/nameRules';
import { button, dialog, editBox, label, named, row, space, text } from '@/widgets/kit';
import { GuildNameModifyView } from './GuildNameModifyView';

export default prefab(() => {
  const parts = {
    editBox: named(
      'guildName',
      editBox({ width: 500, maxLength: NAME_MAX_LENGTH, align: 'center', placeholder: '请输入......' }),
    ),
    cancelBtn: button('取消', { tone: 'wood' }),
    okBtn: button('确定'),
  };
  return dialog(
    { title: '修改商会名称', contentWidth: 540 },
    label('最多7个字，可以用中文、字母和数字', text.small),
    parts.editBox,
    row({ gap: space.m }, parts.cancelBtn, parts.okBtn),
  ).with(GuildNameModifyView, parts);
});
