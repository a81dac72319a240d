/*
 * Shows an address as one small text block, with the lines from `listAddressLines` joined by line
 * breaks. Fields may be missing from the address, as its type is partial.
 */
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { listAddressLines } from '../../../services/addresses/formatAddress';
import type { ShipmentAddress } from '../../../state/shipmentAddresses';

export function OrderAddressBlock({
  address,
  testID,
}: {
  address: Partial<ShipmentAddress>;
  testID?: string;
}) {
  return (
    <ThemeText
      small
      color={colors.fontPrimaryLight3}
      style={{ lineHeight: 20 }}
      {...namesOf(testID)}
    >
      {listAddressLines(address).join('\n')}
    </ThemeText>
  );
}
