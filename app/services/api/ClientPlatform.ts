import { Platform } from 'react-native';

/** The shop's codes of its clients, sent with requests, uploads and designs. */
export enum ClientPlatform {
  NATIVE_IOS = 1,
  NATIVE_ANDROID = 2,
  WEB_PHONE = 3,
  WEB_TABLET = 4,
  WEB_DESKTOP = 5,
}

export const getClientPlatform = () =>
  Platform.OS === 'ios' ? ClientPlatform.NATIVE_IOS : ClientPlatform.NATIVE_ANDROID;
