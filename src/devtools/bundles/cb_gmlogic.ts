/*
 * Holds no assets: opening the bundle is what switches the developer tools on.
 */
import { Logger } from '@/base/Logger';
import { defineBundle } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { GMLogic } from '../gm/GMLogic';
import { GMManager } from '../gm/GMManager';
import { GMTool } from '../gmtool/GMTool';

/**
 * Until GMTool is set here, the optional calls that GMCtrl makes on it do nothing.
 */
function EnableGM(): void {
  Logger.info('gm loaded');
  ZqCore.GM = GMLogic;
  GMManager.NewMe().__Awake__();
  GMLogic.GMTool = new GMTool();
}

export default defineBundle({}, { onOpen: EnableGM });
