/**
 * These numbers travel as `subcmd` beside a family's cmd, so each enum counts from 1 by itself: 2
 * is a load for ads but a login for Quick. Ad numbers 4 to 6 come the other way, as pushes that
 * `SDK_AD.onPush` tells apart.
 */
export enum SDK_SubCMD_AD {
  req_init = 1,
  req_load = 2,
  req_play = 3,
  onPush_load = 4,
  /** The ad was watched to the end. */
  onPush_playEnd = 5,
  onPush_adclosed = 6,
  req_Ready = 7,
}

export enum SDK_SubCMD_Quick {
  req_init = 1,
  req_login = 2,
  req_setRoleInfo = 3,
  req_pay = 4,
  req_logout = 5,
  req_exit = 6,
  req_initAndLogin = 7,
}

export enum SDK_SubCMD_Share {
  req_share = 1,
}

export enum SDK_SubCMD_Gravity {
  req_init = 1,
  req_register = 2,
  req_trackPayEvent = 3,
  req_trackADShowEvent = 4,
  req_userset = 5,
  req_usersetOnce = 6,
  req_userinCrement = 7,
  req_usermax = 8,
  /** Keeps the minimum. */
  req_usermix = 9,
}

export enum SDK_SubCMD_Think {
  req_init = 1,
  req_login = 2,
  req_superProperties = 3,
  req_enableAutoTrack = 4,
  req_track = 5,
  req_userSet = 6,
  req_userSetOnce = 7,
  req_userRegister = 8,
}
