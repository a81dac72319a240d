import { remoteConfig } from '../../platform/remoteConfig';
import { settings } from '../../settings';
import { EVERYWHERE, untilThere } from '../api/untilThere';

/** In force until values have been fetched. */
const DEFAULTS = {
  new_editor: 'enabled',
  new_editor_android: 'enabled',
  new_editor_wall_arts: 'disabled',
  new_editor_wall_arts_android: 'disabled',
  low_dpi_warning: 'enabled',
  low_dpi_warning_products: '136',
};

export type RemoteConfigKey = keyof typeof DEFAULTS;

/** Once per run, before the first drawing; the fetched values take over when they are there. */
export function setupRemoteConfig() {
  remoteConfig.setDefaults(DEFAULTS);
  if (settings.remoteConfigUrl) untilThere(remoteConfig.fetchAndActivate, EVERYWHERE);
}
