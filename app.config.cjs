/**
 * What differs from one build to the next. All else stands in `app.json`, whose texts and names the app reads,
 * too.
 */
const { env } = process;

const DEFAULT_HOST = 'shop.brightmoor.example';

/** The shop's https links open the app where these hosts vouch for it; a local shop's can't. */
function linkedHosts() {
  if (env.EXPO_PUBLIC_SHOP_SCHEME === 'http') return [];
  const own = Object.values(JSON.parse(env.EXPO_PUBLIC_SHOP_HOSTS ?? '{}'));
  const addresses = [env.EXPO_PUBLIC_SHOP_HOST ?? DEFAULT_HOST, ...own];
  return [...new Set(addresses.map((address) => address.split('/')[0]))];
}

/** The stores take each number once: 5.4.0 is 5040000, its second build (`BUILD=1`) 5040001. */
function buildNumber(version) {
  const [major, minor, patch] = version.split('.').map(Number);
  const build = Number(env.BUILD ?? 0);
  if (!Number.isInteger(build) || build < 0 || build > 99) throw new Error('BUILD is 0 to 99');
  return major * 1_000_000 + minor * 10_000 + patch * 100 + build;
}

module.exports = ({ config }) => {
  const hosts = linkedHosts();
  const number = buildNumber(config.version);
  return {
    ...config,
    ios: {
      ...config.ios,
      buildNumber: String(number),
      ...(hosts.length > 0 && { associatedDomains: hosts.map((host) => `applinks:${host}`) }),
    },
    android: {
      ...config.android,
      versionCode: number,
      ...(hosts.length > 0 && {
        intentFilters: [
          {
            action: 'VIEW',
            autoVerify: true,
            data: hosts.map((host) => ({ scheme: 'https', host })),
            category: ['BROWSABLE', 'DEFAULT'],
          },
        ],
      }),
      // Push messages on Android: the file of the Firebase project that sends them.
      ...(env.GOOGLE_SERVICES && { googleServicesFile: env.GOOGLE_SERVICES }),
    },
  };
};
