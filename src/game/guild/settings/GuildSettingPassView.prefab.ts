import { prefab } from '@/engine';
import { button, checkBox, column, dialog, editBox, label, named, picture, text } from '@/widgets/kit';
import { GuildSettingPassView } from './GuildSettingPassView';

export default prefab(() => {
  const tgl = checkBox('使用密码');
  const parts = {
    tgl,
    setPassword: column({}, label('请输入你想要的密码最大6字符', text.small), tgl),
    edit: named('password', editBox({ width: 400, maxLength: 20, align: 'center', placeholder: '点击输入密码' })),
    ok: button('确定'),
  };
  return dialog(
    { title: '密码设置', contentWidth: 480 },
    picture('icon/locked-with-key', 110),
    parts.edit,
    parts.setPassword,
    parts.ok,
  ).with(GuildSettingPassView, parts);
});
