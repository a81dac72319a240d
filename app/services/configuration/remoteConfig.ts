import { remoteConfig } from '../../platform/remoteConfig';
import type { RemoteConfigKey } from './setupRemoteConfig';

/** The value in force now, fetched or built in. */
export const getRemoteConfig = (key: RemoteConfigKey) => remoteConfig.getValue(key);

export const isRemoteConfigEnabled = (key: RemoteConfigKey) => getRemoteConfig(key) === 'enabled';
