import manifest from '../../package.json' with { type: 'json' };

/** Under plain Node, where the stand-in reads the secrets that it shares with the client, there is no build to fill them in. */
const inProcess: Readonly<Record<string, string | undefined>> = globalThis.process?.env ?? {};

/** Follows the three numbers of package.json, which has room for no fourth. */
const USUAL_BUILD_NUMBER = 256;

/**
 * What a build needs to know of the outside world; see docs/host-and-settings.md.
 * Each variable is read by its whole name, or the build would ship every `VITE_` variable of its environment.
 * An address that begins with "/" lies on the page's own origin. The defaults suit the stand-in server.
 */
export const settings = {
  /** Four whole numbers separated by points. The first three name the CDN folder that the content build makes. */
  version:
    import.meta.env?.VITE_BUILD_VERSION || inProcess.VITE_BUILD_VERSION || `${manifest.version}.${USUAL_BUILD_NUMBER}`,
  servers: {
    /** Where a request goes while the login has not yet named the game API address. */
    fallback: import.meta.env?.VITE_FALLBACK_SERVER || 'http://127.0.0.1:8989/api',
    dev: import.meta.env?.VITE_DEV_SERVER || '/dev/',
    stage: import.meta.env?.VITE_STAGE_SERVER || '/api7/',
    release: import.meta.env?.VITE_RELEASE_SERVER || '/api9',
  },
  cdn: {
    /** Holds one root per platform: apk/cdn/, wx/cdn/ and web/cdn/. */
    release: import.meta.env?.VITE_RELEASE_CDN || '/cdn/',
    dev: import.meta.env?.VITE_DEV_CDN || '/cdn/dev/',
    developer: import.meta.env?.VITE_DEVELOPER_CDN || '/cdn/developer/',
  },
  /** Shared with the server; ends the text that a request's signature is made from. */
  signSuffix: import.meta.env?.VITE_SIGN_SUFFIX || inProcess.VITE_SIGN_SUFFIX || 'local-sign',
  /** Credentials of the login without a channel. */
  devLogin: {
    token: import.meta.env?.VITE_DEV_TOKEN || inProcess.VITE_DEV_TOKEN || 'local-dev-token0',
    salt: import.meta.env?.VITE_DEV_SALT || inProcess.VITE_DEV_SALT || 'local-development-salt-00',
  },
  agreements: {
    user: import.meta.env?.VITE_USER_AGREEMENT_URL || '/agreements/user.html',
    privacy: import.meta.env?.VITE_PRIVACY_POLICY_URL || '/agreements/privacy.html',
  },
  sdk: {
    AD: {
      appId: import.meta.env?.VITE_AD_APP_ID || '',
      appkey: import.meta.env?.VITE_AD_APP_KEY || '',
      juheAdId: import.meta.env?.VITE_AD_PLACEMENT_ID || '',
      adUnitId: import.meta.env?.VITE_AD_UNIT_ID || '',
    },
    Quick: {
      ProductCode: import.meta.env?.VITE_QUICK_PRODUCT_CODE || '',
      ProductKey: import.meta.env?.VITE_QUICK_PRODUCT_KEY || '',
      Callback_Key: import.meta.env?.VITE_QUICK_CALLBACK_KEY || '',
      Md5_Key: import.meta.env?.VITE_QUICK_MD5_KEY || '',
      Callback_Url: import.meta.env?.VITE_QUICK_CALLBACK_URL || '',
    },
    Share: {
      webpageUrl: import.meta.env?.VITE_SHARE_PAGE_URL || '/kvra/index.html',
    },
    Gravity: {
      AppId: import.meta.env?.VITE_GRAVITY_APP_ID || '',
      AppKey: import.meta.env?.VITE_GRAVITY_APP_KEY || '',
      AccessToken: import.meta.env?.VITE_GRAVITY_ACCESS_TOKEN || '',
    },
    Think: {
      AppId: import.meta.env?.VITE_THINK_APP_ID || '',
      Server_url: import.meta.env?.VITE_THINK_SERVER_URL || '',
    },
  },
} as const;
