import type { Route } from '../types.ts';

export const routes: Route[] = [
  {
    method: 'POST',
    path: '/api/customer/photo-source/v1/list',
    access: 'customer',
    // The app keeps connected albums on the phone and tells the shop of none.
    handle: () => ({ data: { photoSources: [] } }),
  },
];
