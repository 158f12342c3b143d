/*
 * Holds no assets: opening the bundle publishes ZqEditor on ZqCore, where other code can reach it
 * without importing it.
 */
import { defineBundle } from '@/engine';
import { ZqCore } from '@/launcher/ZqCore';
import { ZqEditor } from '../mapviewer/ZqEditor';

function onOpen(): void {
  ZqCore.ZqEditor = ZqEditor;
}

export default defineBundle({}, { onOpen });
