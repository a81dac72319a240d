import { device } from '../../platform/device';

export interface UploaderThreadSettings {
  /** How many uploads may run at once; 0 holds them all. */
  numberOfThreads: number;
  /** Milliseconds before each. */
  startDelay: number;
}

const OLDEST_SYSTEM = 23;
const LEAST_MEMORY = 2_500_000_000;

/** Android phones alone tell their API level. What a phone doesn't tell speaks for it. */
export const isLowEndDevice = async () =>
  device.apiLevel !== null &&
  (device.apiLevel < OLDEST_SYSTEM || (device.totalMemory ?? LEAST_MEMORY) < LEAST_MEMORY);

/** How busy uploads may keep the phone, by what the screen on top needs of it. */
export async function getUploaderThreadSettings() {
  const isSlow = await isLowEndDevice();
  return {
    disabled: { numberOfThreads: 0, startDelay: 0 },
    default: { numberOfThreads: isSlow ? 1 : 2, startDelay: 0 },
    low: { numberOfThreads: 1, startDelay: 1000 },
    normal: { numberOfThreads: 2, startDelay: isSlow ? 500 : 200 },
    high: { numberOfThreads: isSlow ? 2 : 4, startDelay: 0 },
  } satisfies Record<string, UploaderThreadSettings>;
}
