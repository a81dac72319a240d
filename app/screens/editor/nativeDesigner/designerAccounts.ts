import { Platform } from 'react-native';
import { settings } from '../../../settings';

/**
 * With these the designer signs in where photos are, and puts them where the shop fetches them. They
 * stand apart from the other settings because the browser's bundle, which anybody can read, must not
 * hold them. An empty one: not available.
 */
export const designerAccounts = {
  awsKey: process.env.EXPO_PUBLIC_DESIGNER_STORAGE_KEY ?? '',
  awsSecret: process.env.EXPO_PUBLIC_DESIGNER_STORAGE_SECRET ?? '',
  awsBucket: process.env.EXPO_PUBLIC_DESIGNER_STORAGE_BUCKET ?? '',
  facebookAppId: settings.facebookAppId,
  facebookClientToken: process.env.EXPO_PUBLIC_FACEBOOK_CLIENT_TOKEN ?? '',
  instagramAppId: settings.instagramClientId,
  instagramSecret: settings.instagramClientSecret,
  instagramRedirectUrl: settings.instagramRedirectUrl,
  googleClientId:
    Platform.OS === 'ios'
      ? settings.googleIosClientId
      : (process.env.EXPO_PUBLIC_GOOGLE_ANDROID_CLIENT_ID ?? ''),
  googleClientToken: settings.googleClientSecret,
};
