/**
 * The floors of the house, from the ground up. A room imports from its own floor and from those
 * below it. Imports of types alone are free: they are erased, so they can close no ring.
 */
const floors = [
  ['^app/(platform|products|translations|helpers)/', '^app/[^/]+\\.ts$'],
  ['^app/(design|localisation)/'],
  ['^app/(state|common)/'],
  ['^app/(services|navigation)/'],
  ['^app/(components|canvas)/'],
  ['^app/(screens|workbenches)/'],
  ['^app/start/'],
];

const value = { dependencyTypesNot: ['type-only', 'type-import'] };
const tests = '\\.test\\.tsx?$';
const inTests = [tests, '/testing/'];

/**
 * The files that may ask `app/runtime.ts` for the store. All other work is a thunk, which gets
 * `dispatch` and `getState` from whoever starts it.
 */
const storeHolders = [
  '^app/start/',
  // Links arrive from outside.
  '^app/services/links/',
  ...[
    // Whoever asks for the customer, or loses the login, may stand anywhere.
    'services/login/createSuccessCallback',
    'services/login/currentUser',
    'services/login/followOtherTabs',
    'services/login/logout',
    'services/login/refreshAccessToken',
    'services/login/whenSignedIn',
    // The login to the customer's cloud photos, which the uploader and the canvas renew.
    'services/photoSources/google/getGooglePhotosToken',
    'services/photoSources/google/signInGooglePhotos',
    // Caches that stand in the state: places, and the formats that stored designs are read with.
    'services/paperFormats/getPaperFormat',
    'services/photoLocations/retrieveLocation',
    'services/photoLocations/storeLocation',
    // The design model's only look at the state.
    'design/structure/pages/createPageFromLayout',
  ].map((file) => `^app/${file}\\.ts$`),
];

module.exports = {
  forbidden: [
    ...floors.slice(0, -1).map((from, floor) => ({
      name: `floor-${floor + 1}-imports-no-higher-floor`,
      severity: 'error',
      from: { path: from, pathNot: tests },
      to: { path: floors.slice(floor + 1).flat(), ...value },
    })),
    {
      name: 'only-the-entry-imports-the-store',
      severity: 'error',
      from: { path: '^app/', pathNot: ['^app/start/', tests] },
      to: { path: '^app/start/store\\.ts$' },
    },
    {
      name: 'work-is-a-thunk-and-needs-no-store-holder',
      severity: 'error',
      from: { path: '^app/', pathNot: [...storeHolders, ...inTests] },
      to: { path: '^app/runtime\\.ts$' },
    },
    {
      name: 'the-store-is-used-with-the-hooks-of-its-state',
      severity: 'error',
      from: { path: '^app/', pathNot: ['^app/state/hooks\\.ts$', '^app/start/', ...inTests] },
      to: { path: 'node_modules/react-redux/' },
    },
    {
      name: 'screens-share-by-moving-down-never-sideways',
      severity: 'error',
      from: { path: '^app/screens/([^/]+)/', pathNot: tests },
      to: {
        path: '^app/(screens|workbenches)/',
        pathNot: '^app/screens/$1/',
        ...value,
      },
    },
    {
      name: 'the-shop-imports-nothing-from-the-app',
      severity: 'error',
      from: { path: '^shop/' },
      to: { path: '^app/' },
    },
    {
      name: 'no-rings',
      severity: 'error',
      from: { path: '^(app|shop)/' },
      to: { circular: true, viaOnly: value },
    },
    {
      name: 'resolves',
      severity: 'error',
      from: { path: '^(app|shop)/' },
      to: { couldNotResolve: true },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: {
      extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.js', '.json'],
      exportsFields: ['exports'],
      conditionNames: ['import', 'require', 'node', 'default'],
    },
  },
};
