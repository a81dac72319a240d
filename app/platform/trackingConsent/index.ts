import { shellModule } from '../shellModule';

/** The system's question whether the app may track the customer. Only the iOS shell brings it. */
export const trackingConsent = {
  async request() {
    await shellModule<{ requestPermission(): Promise<unknown> }>(
      'TrackingManager',
    )?.requestPermission();
  },
};
