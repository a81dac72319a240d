/**
 * Has the projects written that Xcode and Android Studio build, and looks at what the stores and the customers
 * see of them: permissions, backups, links and version numbers.
 */
import { deepEqual, match } from 'node:assert/strict';
import { copyFileSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LOCAL_SHOP_KEY } from '../app/platform/cardPayment/localShopKey.ts';
import { root, runTool } from '../scripts/runTool.ts';

/**
 * The projects are written into a folder of their own, away from the repository.
 */
const folder = mkdtempSync(join(tmpdir(), 'phone-projects-'));
// This also runs when a check below throws. An exit handler cannot wait, hence the synchronous
// call, and links are removed without what they point to.
process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
for (const file of ['app.json', 'app.config.cjs', 'package.json']) {
  copyFileSync(join(root, file), join(folder, file));
}
for (const part of ['image', 'phone', 'node_modules']) {
  // Only Windows heeds the word junction: such a link to a folder needs no special rights there.
  symlinkSync(join(root, part), join(folder, part), 'junction');
}

/**
 * The checks below depend on these values: build 3 ends the version number, and the hosts return
 * in the links of both projects.
 */
const env = {
  APP_BUILD: '3',
  EXPO_PUBLIC_PAYMENT_PUBLIC_KEY: LOCAL_SHOP_KEY,
  EXPO_PUBLIC_SHOP_SCHEME: 'https',
  EXPO_PUBLIC_SHOP_HOST: 'shop.example',
  EXPO_PUBLIC_SHOP_HOSTS: '{"BE":"www.shop.example/be","NL":"www.shop.example/nl"}',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_GIT_STATUS: '1',
  CI: '1',
};
const { ok, output } = await runTool('expo', ['prebuild', '--no-install', folder], { env });
if (!ok) throw new Error(`The projects could not be written:\n${output}`);
/**
 * An empty key must be refused with a message that names it, instead of ending up in a build.
 */
const withoutKey = { ...env, EXPO_PUBLIC_PAYMENT_PUBLIC_KEY: '' };
match(
  (await runTool('expo', ['config', folder], { env: withoutKey })).output,
  /PAYMENT_PUBLIC_KEY must/,
);

const read = (path: string) => readFileSync(join(folder, path), 'utf8');
/**
 * Gives the first group of every match. The pattern needs its g flag, or matchAll throws.
 */
const all = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, found]) => found);

const manifest = read('android/app/src/main/AndroidManifest.xml');
/**
 * An entry marked "remove" keeps a library's permission out of the app, so it does not count as
 * asked for.
 */
const asked = manifest.match(/<uses-permission [^>]*>/g)?.filter((one) => !/"remove"/.test(one));
// The order counts too, and one permission more or less fails, for instance one that a new library
// brings along.
deepEqual(all(String(asked), /permission\.(\w+)"/g), [
  'ACCESS_MEDIA_LOCATION',
  'INTERNET',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'VIBRATE',
]);
// BE and NL share a host and differ only in their path, so three settings give two hosts.
deepEqual(all(manifest, /android:scheme="https" android:host="([^"]+)"/g), [
  'shop.example',
  'www.shop.example',
]);
match(manifest, /android:autoVerify="true"/);
const left = ['SecureStore.xml', 'SQLite/personal', 'app_webview'];
const leftOut = (name: string) =>
  all(read(`android/app/src/main/res/xml/${name}.xml`), /path="([^"]+)"/g);
match(manifest, /fullBackupContent="@xml\/backup_rules"/);
deepEqual(leftOut('backup_rules'), left);
match(manifest, /dataExtractionRules="@xml\/data_extraction_rules"/);
// These rules have one section for cloud backups and one for moving to a new phone, and each must
// leave out all three.
deepEqual(leftOut('data_extraction_rules'), [...left, ...left]);

const { version } = JSON.parse(read('package.json')) as { version: string };
// Build 3 of 5.4.0 is 5040003.
const parts = [...version.split('.'), '3'].map((part) => part.padStart(2, '0'));
const number = Number(parts.join(''));
match(
  read('android/app/build.gradle'),
  new RegExp(`versionCode ${number}\\s+versionName "${version}"`),
);

const info = read('ios/Brightmoor/Info.plist');
deepEqual(all(info, /<key>(NS\w+UsageDescription)<\/key>/g), [
  'NSCameraUsageDescription',
  'NSPhotoLibraryUsageDescription',
]);
match(info, new RegExp(`<key>CFBundleShortVersionString</key>\\s*<string>${version}</string>`));
match(info, new RegExp(`<key>CFBundleVersion</key>\\s*<string>${number}</string>`));
deepEqual(all(read('ios/Brightmoor/Brightmoor.entitlements'), /applinks:([^<]+)/g), [
  'shop.example',
  'www.shop.example',
]);
