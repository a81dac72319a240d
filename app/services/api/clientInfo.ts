import { device } from '../../platform/device';
import { getClientPlatform } from './ClientPlatform';

/** Tells the shop, in every JSON body, which device and version ask. */
export async function clientInfo() {
  return {
    deviceType: `${device.manufacturer} ${device.model} ${device.systemName}`,
    guid: await device.getUniqueId(),
    version: device.readableVersion,
    platform: getClientPlatform(),
    deviceOsVersion: device.systemVersion,
  };
}
