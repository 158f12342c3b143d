/** Four whole numbers separated by points. */
export const BUILD_VERSION: string = import.meta.env?.VITE_BUILD_VERSION ?? '1.0.6.256';

/** Whether the developer console may be used. */
export const MODULE_GM: boolean = import.meta.env?.VITE_MODULE_GM === 'true';

/** These two only mark a build in its start-up log. */
export const KVRA_WX: boolean = true;
export const GM_LOGIN: boolean = false;
