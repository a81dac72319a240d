/*
 * Writes an address as one text of up to five lines. Missing or empty parts drop out twice, first
 * within a line and then as whole lines, so a lacking second address line leaves no gap.
 */
import { testNames } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import type { ShipmentAddress } from '../../state/shipmentAddresses';
import type { TextKey } from '../../translations/en-XX';

/**
 * `words('Ann', null)` is "Ann"; with no piece left it is '', which the filter over the lines then
 * drops.
 */
const words = (...pieces: (string | null | undefined)[]) => pieces.filter(Boolean).join(' ');

/** Where an order goes, as it is written on the parcel. */
export function OrderAddressBlock({
  address,
  testID,
}: {
  address: Partial<ShipmentAddress>;
  testID?: string;
}) {
  const { firstName, lastName, addressLine1, addressLine2, zip, city, countryId } = address;
  const lines = [
    words(firstName, lastName),
    addressLine1,
    addressLine2,
    words(zip, city),
    countryId && tr(`country.${countryId}` as TextKey),
  ];
  return (
    <ThemeText
      small
      color={colors.fontPrimaryLight3}
      style={{ lineHeight: 20 }}
      {...testNames(testID)}
    >
      {lines.filter(Boolean).join('\n')}
    </ThemeText>
  );
}
