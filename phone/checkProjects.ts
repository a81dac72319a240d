/**
 * Has the projects written that Xcode and Android Studio build, and looks at what the stores and the customers
 * see of them: permissions, backups, links and version numbers.
 */
import { deepEqual, match } from 'node:assert/strict';
import { copyFileSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { root, runTool } from '../scripts/runTool.ts';

const folder = mkdtempSync(join(tmpdir(), 'phone-projects-'));
process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
for (const file of ['app.json', 'app.config.cjs', 'package.json']) {
  copyFileSync(join(root, file), join(folder, file));
}
for (const part of ['image', 'phone', 'node_modules']) {
  symlinkSync(join(root, part), join(folder, part), 'junction');
}

const env = {
  BUILD: '3',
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

const read = (path: string) => readFileSync(join(folder, path), 'utf8');
const all = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, found]) => found);

const manifest = read('android/app/src/main/AndroidManifest.xml');
const asked = manifest.match(/<uses-permission [^>]*>/g)?.filter((one) => !/"remove"/.test(one));
deepEqual(all(String(asked), /permission\.(\w+)"/g), [
  'ACCESS_MEDIA_LOCATION',
  'INTERNET',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'VIBRATE',
]);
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
deepEqual(leftOut('data_extraction_rules'), [...left, ...left]);
match(read('android/app/build.gradle'), /versionCode 5040003\s+versionName "5\.4\.0"/);

const info = read('ios/Brightmoor/Info.plist');
deepEqual(all(info, /<key>(NS\w+UsageDescription)<\/key>/g), [
  'NSCameraUsageDescription',
  'NSPhotoLibraryUsageDescription',
]);
match(info, /<key>CFBundleShortVersionString<\/key>\s*<string>5\.4\.0<\/string>/);
match(info, /<key>CFBundleVersion<\/key>\s*<string>5040003<\/string>/);
deepEqual(all(read('ios/Brightmoor/Brightmoor.entitlements'), /applinks:([^<]+)/g), [
  'shop.example',
  'www.shop.example',
]);
