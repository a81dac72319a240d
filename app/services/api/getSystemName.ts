import { Platform } from 'react-native';

/** As the shop calls the phone's system. It serves the browser as it serves Android. */
export const getSystemName = () => (Platform.OS === 'ios' ? 'ios' : 'android');
