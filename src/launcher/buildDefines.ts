/** Whether this is a developer build. `npm run tools` sets it. */
export const MODULE_GM: boolean = import.meta.env?.VITE_MODULE_GM === 'true';

/** Whether a developer build asks for an open id, a server and a CDN before the login. */
export const GM_LOGIN: boolean = MODULE_GM && import.meta.env?.VITE_GM_LOGIN === 'true';

/** Only marks a build in its start-up log. */
export const KVRA_WX: boolean = true;
