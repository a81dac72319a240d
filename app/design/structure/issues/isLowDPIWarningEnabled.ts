import { remoteConfig } from '../../../platform/remoteConfig';
import type { ProductTypeId } from './frameIssues';

/** The warning is switched on from outside, for some products. */
export const isLowDPIWarningEnabled = (productTypeId: ProductTypeId) =>
  remoteConfig.getValue('low_dpi_warning') === 'enabled' &&
  remoteConfig.getValue('low_dpi_warning_products').split(',').includes(String(productTypeId));
