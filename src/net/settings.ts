/** Vite fills `import.meta.env` in a build; under plain Node the same names come from the process. */
const variables: Readonly<Record<string, string | undefined>> = import.meta.env ?? globalThis.process?.env ?? {};

function setting(name: string, fallback: string): string {
  return variables[`VITE_${name}`] || fallback;
}

/**
 * What a build needs to know of the outside world; see docs/host-and-settings.md.
 * An address that begins with "/" lies on the page's own origin. The defaults suit the stand-in server.
 */
export const settings = {
  servers: {
    /** Where a request goes while the login has not yet named the game API address. */
    fallback: setting('FALLBACK_SERVER', 'http://127.0.0.1:8989/api'),
    dev: setting('DEV_SERVER', 'http://127.0.0.1:8989'),
    stage: setting('STAGE_SERVER', '/api7/'),
    release: setting('RELEASE_SERVER', '/api9'),
  },
  cdn: {
    /** Holds one root per platform: apk/cdn/, wx/cdn/ and web/cdn/. */
    release: setting('RELEASE_CDN', '/cdn/'),
    dev: setting('DEV_CDN', 'http://127.0.0.1:6060'),
    developer: setting('DEVELOPER_CDN', 'http://127.0.0.1:8081'),
  },
  /** Shared with the server; ends the text that a request's signature is made from. */
  signSuffix: setting('SIGN_SUFFIX', 'local-sign'),
  /** Credentials of the login without a channel. */
  devLogin: {
    token: setting('DEV_TOKEN', 'local-dev-token0'),
    salt: setting('DEV_SALT', 'local-development-salt-00'),
  },
  agreements: {
    user: setting('USER_AGREEMENT_URL', '/agreements/user.html'),
    privacy: setting('PRIVACY_POLICY_URL', '/agreements/privacy.html'),
  },
  sdk: {
    AD: {
      appId: setting('AD_APP_ID', ''),
      appkey: setting('AD_APP_KEY', ''),
      juheAdId: setting('AD_PLACEMENT_ID', ''),
      adUnitId: setting('AD_UNIT_ID', ''),
    },
    Quick: {
      ProductCode: setting('QUICK_PRODUCT_CODE', ''),
      ProductKey: setting('QUICK_PRODUCT_KEY', ''),
      Callback_Key: setting('QUICK_CALLBACK_KEY', ''),
      Md5_Key: setting('QUICK_MD5_KEY', ''),
      Callback_Url: setting('QUICK_CALLBACK_URL', ''),
    },
    Share: {
      webpageUrl: setting('SHARE_PAGE_URL', '/kvra/index.html'),
    },
    Gravity: {
      AppId: setting('GRAVITY_APP_ID', ''),
      AppKey: setting('GRAVITY_APP_KEY', ''),
      AccessToken: setting('GRAVITY_ACCESS_TOKEN', ''),
    },
    Think: {
      AppId: setting('THINK_APP_ID', ''),
      Server_url: setting('THINK_SERVER_URL', ''),
    },
  },
} as const;
