import { settings } from '../settings';

/** The settings that the families send to the host app. Keys and tokens among them are never logged. */
export const SDKConifg = settings.sdk;
