/*
 * Lays out the guild home's control bar over the full screen: the way back at the bottom left,
 * three tools in a row at the bottom right, help at the top right. The same button objects go to
 * GuildMapView, which wires their clicks and hides the tools from visitors.
 */
import { prefab } from '@/engine';
import { fullScreen, helpButton, iconButton, named, pin, row, space } from '@/widgets/kit';
import { GuildMapView } from './GuildMapView';

export default prefab(() => {
  const tool = (name: string, icon: string) => named(name, iconButton(icon, { size: 104 }));
  // The keys are the part names GuildMapView expects, because the object is spread into its parts
  // as well as laid out in the row.
  const tools = {
    btnShop: tool('btnShop', 'icon/shopping-cart'),
    btnPassword: tool('btnPassword', 'icon/locked-with-key'),
    btnDeco: tool('btnDeco', 'icon/couch-and-lamp'),
  };
  const btnBack = named('btnBack', iconButton('icon/house-with-garden', { size: 120 }));
  const btnHelp = helpButton();
  return fullScreen(
    pin(btnBack, { left: space.l, bottom: space.xl }),
    pin(row({ gap: space.m }, ...Object.values(tools)), { right: space.l, bottom: space.xl }),
    pin(named('guildHomeHelp', btnHelp), { right: space.l, top: space.l }),
  ).with(GuildMapView, { ...tools, btnBack, btnHelp });
});
