const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

/**
 * What Android's backups leave out: logins, which another phone couldn't read, and who the customer is.
 * Drafts stay in them: they may be nowhere else yet.
 */
const LEFT_OUT = [
  ['sharedpref', 'SecureStore.xml'],
  // `app/platform/keyStore` keeps names and addresses there.
  ['file', 'SQLite/personal'],
  // The cookies.
  ['root', 'app_webview'],
];

const excluded = LEFT_OUT.map(([domain, path]) => `<exclude domain="${domain}" path="${path}"/>`);
const within = (element) => `<${element}>${excluded.join('')}</${element}>`;
const FILES = {
  // Up to Android 11, and from 12 on.
  backup_rules: within('full-backup-content'),
  data_extraction_rules: `<data-extraction-rules>${within('cloud-backup')}${within('device-transfer')}</data-extraction-rules>`,
};

const withFiles = (config) =>
  withDangerousMod(config, [
    'android',
    ({ modRequest, ...rest }) => {
      const folder = join(modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      for (const [name, rules] of Object.entries(FILES)) {
        writeFileSync(
          join(folder, `${name}.xml`),
          `<?xml version="1.0" encoding="utf-8"?>\n${rules}\n`,
        );
      }
      return { modRequest, ...rest };
    },
  ]);

module.exports = (config) =>
  withAndroidManifest(withFiles(config), (changed) => {
    const { $ } = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults);
    $['android:fullBackupContent'] = '@xml/backup_rules';
    $['android:dataExtractionRules'] = '@xml/data_extraction_rules';
    return changed;
  });
