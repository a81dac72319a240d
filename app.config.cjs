/**
 * What differs from one build to the next. All else stands in `app.json`, whose texts and names the app reads,
 * too.
 */
const { env } = process;

const DEFAULT_HOST = 'shop.brightmoor.example';

/** The shop's https links open the app where these hosts vouch for it; a local shop's can't. */
function linkedHosts() {
  const { EXPO_PUBLIC_SHOP_HOST: host, EXPO_PUBLIC_SHOP_HOSTS: ownHosts } = env;
  const addresses = [host ?? DEFAULT_HOST, ...Object.values(JSON.parse(ownHosts || '{}'))];
  if (addresses.some((address) => address.includes('://'))) {
    throw new Error('A shop host is written without its scheme: shop.example.com');
  }
  // A shell takes the key's bar for a pipe unless the key is quoted; the app would then take no cards.
  const isKey = /^[\da-f]+\|[\da-f]+$/i.test(env.EXPO_PUBLIC_PAYMENT_PUBLIC_KEY);
  if ((host || ownHosts) && !isKey) {
    throw new Error('EXPO_PUBLIC_PAYMENT_PUBLIC_KEY must be two hexadecimal numbers: 10001|ADE0…');
  }
  if (env.EXPO_PUBLIC_SHOP_SCHEME === 'http') return [];
  return [...new Set(addresses.map((address) => address.split('/')[0]))];
}

/** The stores take each number once: 5.4.0 is 5040000, its second build (`APP_BUILD=1`) 5040001. */
function buildNumber(version) {
  const [major, minor, patch] = version.split('.').map(Number);
  const build = Number(env.APP_BUILD ?? 0);
  if (!Number.isInteger(build) || build < 0 || build > 99) throw new Error('APP_BUILD is 0 to 99');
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
