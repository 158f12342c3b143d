import { Storage_key } from '@/base/StorageUtil';
import { App } from '@/launcher/App';
import { settings } from '@/net/settings';
import { GMChoiceList } from './GMChoiceList';

/** The order counts, since the choice is remembered by its index. By default every address is the stand-in's. */
const SERVERS = [
  ['开发者一', import.meta.env?.VITE_GM_SERVER_1 || '/developer1/'],
  ['开发者二', import.meta.env?.VITE_GM_SERVER_2 || '/developer2/'],
  ['测试服', settings.servers.dev],
  ['开发者三', import.meta.env?.VITE_GM_SERVER_3 || '/developer3/'],
  ['稳定服', settings.servers.stage],
  ['正式服', settings.servers.release],
] as const;
const TEST_SERVER = 2;

/** The login servers. */
export class GMNet extends GMChoiceList {
  protected readonly storageKey = Storage_key.GM_ServerSelection;
  protected readonly choices = SERVERS.map(([name, address]) => ({ caption: `${name}：\n${address}`, address }));
  protected readonly editorDefault = App.IsDev ? TEST_SERVER : 0;
}
