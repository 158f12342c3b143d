import { fixUrl } from '@/base/functions';
import { Logger } from '@/base/Logger';
import { assets, platform, TextAsset } from '@/engine';
import { App } from '@/launcher/App';
import { AppVersion } from './AppVersion';
import { settings } from './settings';

/** A file's name without extension; it may hold folders. */
export type CdnKey = string | number;

/** Receives the error or the text file, never both. */
type OnText = (error: unknown, asset?: TextAsset) => void;

const PNG = '.png';
const BIG_SKELETON = 1;
const SMALL_SKELETON = 2;

function join(left: string, right: string): string {
  if (left === '') return right;
  return left.endsWith('/') ? left + right : `${left}/${right}`;
}

function filesIn(folder: string, defaultExtension = PNG) {
  return (key: CdnKey, extension = defaultExtension) => NetConfig.cdn_dir_key(folder, key, extension);
}

function skeletonsIn(folder: string) {
  return (key: CdnKey, type = SMALL_SKELETON, extension = PNG) => NetConfig.cdn_spine_key(folder, key, type, extension);
}

/** Every address that the client talks to: the servers, the CDN, and each kind of file on it. */
export class NetConfig {
  static readonly ServerMidName = 'api';
  static readonly CDNRootDir = 'kvra_v1';
  static readonly rs_path = 'rs.txt';
  /** The development CDN, and a developer's own. */
  static readonly Dev_CDN = settings.cdn.dev;
  static readonly _tovek_CDN = settings.cdn.developer;

  /** The game API and the two sockets; empty until the login has named them. */
  static ApiUrl = '';
  static GameWsUrl = '';
  static ChatWsUrl = '';

  /** The developer's choice of login server and CDN. */
  private static selectUrl = '';
  private static selectCdn = '';

  /** The version of each CDN file, by its path under the root folder. */
  private static readonly rs_map = new Map<string, number>();

  /** Item icons. */
  static readonly h5icon = filesIn('h5icon');
  /** Cultivation images. */
  static readonly cultivate_full = filesIn('cultivateUrl');
  /** Item quality backgrounds. */
  static readonly gradeUrl_full = filesIn('gradeUrl');
  /** Corner marks. */
  static readonly corner_full = filesIn('corner');
  /** Flower skeletal animations. */
  static readonly flowerspine_full = skeletonsIn('flowers_spine');
  /** Avatar clothing skeletal animations. */
  static readonly rolespine_full = skeletonsIn('roles_spine');
  /** Main-screen icons. */
  static readonly mainUIIcon_full = filesIn('mainUIIcon');
  /** NPC head icons. */
  static readonly npcIcon_full = filesIn('npc_icon');
  /** Map data files and map unit images. */
  static readonly mapres_full = filesIn('map_res');
  /** Map scene marks. */
  static readonly mapRes_ChangjingUI_full = filesIn('map_res/6_changjingUI');
  /** Player card heads, frames, titles and backgrounds. */
  static readonly user_info_res_full = filesIn('user_info_res');
  /** Feature unlock icons. */
  static readonly functionRes_icon = filesIn('function_res/icon');
  /** View pictures. */
  static readonly uiview_res_full = filesIn('uiview_res');
  /** Arrangement and vase pictures. */
  static readonly flower_res_full = filesIn('flower');
  /** Guild flags. */
  static readonly guild_flag_full = filesIn('guild_res/flag');
  /** Guild post icons. */
  static readonly guild_power_full = filesIn('guild_res/power');
  /** Skill icons. */
  static readonly skill_icon = filesIn('skillIcon');
  /** Tag backgrounds. */
  static readonly entry_icon_full = filesIn('entry');
  /** Activity bar icons. */
  static readonly activityBar_icon = filesIn('activityBar_icon');
  /** Employee figures. */
  static readonly employee_res_full = filesIn('employee');
  /** VIP figures. */
  static readonly vip_res_full = filesIn('vip');
  /** View skeletal animations. */
  static readonly uiview_spine_full = filesIn('uiview_spine');
  /** Text files. */
  static readonly txtasset_full = filesIn('txtAsset');
  /** The share picture. */
  static readonly wxshareImg_full = filesIn('txtAsset', '.jpg');

  /** The login server. */
  static get ServerUrl(): string {
    return join(NetConfig.absolute(NetConfig.serverBase()), NetConfig.ServerMidName);
  }

  static get Release_Android_version_Cdn(): string {
    return NetConfig.releaseCdnOf('apk');
  }

  static get Release_Wx_version_Cdn(): string {
    return NetConfig.releaseCdnOf('wx');
  }

  static get Release_Web_version_Cdn(): string {
    return NetConfig.releaseCdnOf('web');
  }

  static get RELEASE_CDN(): string {
    if (App.usetovek) return NetConfig.absolute(NetConfig._tovek_CDN);
    if (App.IsAndroid) return NetConfig.Release_Android_version_Cdn;
    return App.isWx ? NetConfig.Release_Wx_version_Cdn : NetConfig.Release_Web_version_Cdn;
  }

  static get GameNoticeUrl(): string {
    return NetConfig.txtasset_full('announcement', '.txt');
  }

  static SetSelectUrl(address: string): void {
    NetConfig.selectUrl = address;
  }

  static SetSelectCdn(address: string): void {
    NetConfig.selectCdn = address;
  }

  /** Completes an address of the settings: one that begins with "/" lies on the page's own origin. */
  static absolute(address: string): string {
    return address.startsWith('/') ? platform().page.origin + address : address;
  }

  /** The folder of all game files. */
  static RemoteCDNPath(): string {
    const isDevCdn = App.isEditor && App.IsDev && !App.usetovek;
    const root = isDevCdn ? NetConfig.absolute(NetConfig.selectCdn.trim() || NetConfig.Dev_CDN) : NetConfig.RELEASE_CDN;
    return join(root, NetConfig.CDNRootDir);
  }

  /** Loads the version list. Without one the game goes on, and its files are fetched unversioned. */
  static Load_cdn_version(done: () => void): void {
    Logger.info(`cdn:${NetConfig.RemoteCDNPath()}`);
    const onLoaded: OnText = (_error, asset) => {
      NetConfig._format_rs_map(asset?.text ?? '');
      done();
    };
    NetConfig.load_remote_byVersion(NetConfig.rs_path, onLoaded, true);
  }

  /** The "?ts=" suffix of a file, if it has a version. `needNew` gets round every cache. */
  static getLoad_version(shortPath: string, needNew = false): string {
    const bypassCache = needNew || (App.noCDNCache && App.isEditor);
    const version = bypassCache ? platform().clock.now() : NetConfig.rs_map.get(shortPath);
    return version === undefined ? '' : `?ts=${version}`;
  }

  static load_remote_byVersion(shortPath: string, done: OnText, needNew = false): void {
    NetConfig.load_fromCDN(shortPath + NetConfig.getLoad_version(shortPath, needNew), done);
  }

  static load_fromCDN(shortPath: string, done: OnText): void {
    assets.loadRemote(NetConfig.v_url2full(shortPath), TextAsset).then((asset) => done(undefined, asset), done);
  }

  /** A file's path under the root folder, with its version suffix. */
  static short2v_url(folder: string, name: CdnKey, extension = PNG, needNew = false): string {
    const shortPath = join(folder, fixUrl(`${name}${extension}`));
    return shortPath + NetConfig.getLoad_version(shortPath, needNew);
  }

  static v_url2full(versionedShortPath: string): string {
    return join(NetConfig.RemoteCDNPath(), versionedShortPath);
  }

  /** The full address of one file. */
  static cdn_dir_key(folder: string, key: CdnKey, extension = PNG, needNew = false): string {
    return NetConfig.v_url2full(NetConfig.short2v_url(folder, key, extension, needNew));
  }

  /** The full address of a skeleton's file: type 1 is the big form, any other the small one. */
  static cdn_spine_key(folder: string, key: CdnKey, type = SMALL_SKELETON, extension = PNG, needNew = false): string {
    return NetConfig.cdn_dir_key(join(folder, type === BIG_SKELETON ? 'big' : 'small'), key, extension, needNew);
  }

  /** The full address of a file whose key begins at the root folder. */
  static cdn_full(key: CdnKey, extension = PNG): string {
    return NetConfig.cdn_dir_key('', key, extension);
  }

  private static serverBase(): string {
    const { dev, stage, release } = settings.servers;
    if (App.IsAndroid || App.isWeb) return release;
    if (App.IsDev) return NetConfig.selectUrl || dev;
    return App.IsStage ? stage : release;
  }

  private static releaseCdnOf(platformFolder: string): string {
    return join(NetConfig.absolute(settings.cdn.release), `${platformFolder}/cdn/${AppVersion.Version_UnderLine}/`);
  }

  /** Reads lines of "path#version". A line without a version is skipped; of two for one path the first counts. */
  private static _format_rs_map(text: string): void {
    NetConfig.rs_map.clear();
    if (text === '') return;
    const lines = text.split(/\r?\n/);
    for (const line of lines) {
      const [shortPath = '', digits = ''] = line.split('#');
      const version = Number.parseInt(digits, 10);
      if (Number.isNaN(version)) continue;
      if (NetConfig.rs_map.has(shortPath)) Logger.info(`rs duplicate:${shortPath}`);
      else NetConfig.rs_map.set(shortPath, version);
    }
    Logger.info(`rs lines:${lines.length}`);
  }
}
