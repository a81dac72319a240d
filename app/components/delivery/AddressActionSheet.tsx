/*
 * Offers to remove or edit one address, named in the sheet's title. Removal is dispatched here,
 * while editing is left to the caller through `onEdit`.
 */
import { ActionSheet } from '../../common/modals/ActionSheet';
import { truncateText } from '../../common/text/truncateText';
import { tr } from '../../localisation/tr';
import { AddressFieldSet, formatAddress } from '../../services/addresses/formatAddress';
import { removeAddress } from '../../services/addresses/removeAddress';
import { useDispatch } from '../../state/hooks';
import type { ShipmentAddress } from '../../state/shipmentAddresses';

interface AddressActionSheetProps {
  /**
   * Separate from `address`, so the title can keep its text while the sheet closes.
   */
  isVisible: boolean;
  onClose: () => void;
  /** It stays after the sheet has gone. */
  address?: ShipmentAddress;
  /**
   * Gets the address as it was passed in, so possibly undefined.
   */
  onEdit: (address?: ShipmentAddress) => void;
}

/**
 * Two lines, the name above the address, each shortened on its own with a limit of 32, so a long
 * name takes no room from the address.
 */
const titleOf = (address: ShipmentAddress) =>
  [AddressFieldSet.NAME_ONLY, AddressFieldSet.ADDRESS_ONLY]
    .map((fieldSet) => truncateText(formatAddress(address, fieldSet), 32))
    .join('\n');

export function AddressActionSheet({
  isVisible,
  onClose,
  address,
  onEdit,
}: AddressActionSheetProps) {
  const dispatch = useDispatch();
  return (
    <ActionSheet
      isVisible={isVisible}
      onClose={onClose}
      title={address && titleOf(address)}
      actions={[
        {
          title: tr('my_account.address_book.remove_address'),
          isDestructive: true,
          // Without an address there is nothing to remove and the press has no effect.
          onPress: () => address && dispatch(removeAddress(address)),
        },
        { title: tr('my_account.address_book.edit_address'), onPress: () => onEdit(address) },
      ]}
    />
  );
}
