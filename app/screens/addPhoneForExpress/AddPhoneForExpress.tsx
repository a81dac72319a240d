/*
 * Asks for the phone number missing from the delivery address of the order, saves the whole
 * address and goes back. The form keeps its own copy of the address from the moment it opened. A
 * refused save ends in one of three places: a banner for general failures, the field itself if
 * only the number is wrong, or the full address form for the rest.
 */
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { FieldError } from '../../components/delivery/FieldError';
import { PhoneFields } from '../../components/delivery/PhoneFields';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { phonePrefixOf } from '../../services/addresses/phonePrefixOf';
import { refreshAddresses } from '../../services/addresses/refreshAddresses';
import { describeFailure } from '../../services/api/describeFailure';
import { postShopData } from '../../services/api/shopData';
import { findOrderAddress } from '../../services/cart/cartDeliveryThunks';
import { useDispatch, useStore } from '../../state/hooks';
import type { ShipmentAddress } from '../../state/shipmentAddresses';

export default function AddPhoneForExpress({ navigation }: ScreenProps<'AddPhoneForExpress'>) {
  const dispatch = useDispatch();
  // Only getState is taken, so the screen doesn't follow later changes in the store.
  const { getState } = useStore();
  // As it was when the screen opened: the list may change while it is being saved.
  const [address] = useState(() => findOrderAddress(getState()));
  // Uses || so that an empty prefix, too, is replaced by the one for the country of the address.
  const [phonePrefix, setPhonePrefix] = useState(
    () => address?.phonePrefix || phonePrefixOf(address?.countryId ?? ''),
  );
  const [phoneNumber, setPhoneNumber] = useState(() => address?.phoneNumber ?? '');
  const [phoneNumberError, setPhoneNumberError] = useState('');
  const [message, setMessage] = useState('');
  const [isLoading, setIsLoading] = useState(false);

  // Stores the address, refreshes the list and leaves. Nothing is thrown to the caller, as each
  // failure is turned into something on screen.
  async function save() {
    // The complete address goes along, with only the two phone fields replaced.
    const body = { ...address, phonePrefix, phoneNumber } as ShipmentAddress;
    setIsLoading(true);
    // What the last attempt complained about goes away before the new one starts.
    setMessage('');
    setPhoneNumberError('');
    try {
      await postShopData('shipmentAddressUpdate', body, undefined, undefined, true);
      // Awaited, so that the refresh has finished before the previous screen comes back into view.
      await dispatch(refreshAddresses());
      // If the customer has moved on during the request, going back would close some other screen.
      if (navigation.isFocused()) navigation.goBack();
    } catch (error) {
      // An error without details gets an empty list and goes to the banner. Two details that both
      // refer to phone_number are joined under the field, one per line. One for phone_number and
      // one for another field lead to EditAddress, because this form couldn't show the second.
      const { details = [] } = error as { details?: { reference: string; message: string }[] };
      if (details.length === 0) setMessage(describeFailure(error));
      else if (details.every(({ reference }) => reference === 'phone_number')) {
        setPhoneNumberError(details.map((each) => each.message).join('\n'));
      } else {
        // Replaces this screen, so going back from the full form doesn't return here. The address
        // travels with the typed number, which therefore isn't lost.
        navigation.dispatch(
          StackActions.replace('EditAddress', {
            error,
            shipmentAddress: body,
            fromRouteName: 'ReviewOrder',
          }),
        );
      }
    } finally {
      // Runs after success and failure alike, and brings the form back if the screen is still
      // there.
      setIsLoading(false);
    }
  }

  // Needs both phone fields. It is false during a save as well, so the tick in the header can't
  // send the address twice.
  const isComplete = Boolean(phonePrefix && phoneNumber) && !isLoading;
  // Set on every render, because save reads the prefix and number of the render it was created in.
  useScreenFrame({
    title: tr('add_phone_for_express.title'),
    right: (
      <NavBarButton
        isRight
        disabled={!isComplete}
        iconMaterial={
          <MaterialIcon
            name="check"
            size={24}
            color={isComplete ? colors.fontPrimary : colors.fontPrimaryLight4}
          />
        }
        onPress={save}
        testID="common.done_icon"
        accessibilityLabel={tr('common.done')}
      />
    ),
    tabBar: 'hidden',
  });

  // The sending screen replaces the form altogether, so the inputs are mounted again afterwards.
  // What was typed survives, because it is held in the state of this component and not in the
  // fields.
  return (
    <OfflineBannerContainer isBelowHeader>
      {isLoading ? (
        <SendingScreen />
      ) : (
        <>
          <MessageBanner error={message} testID="add_phone_for_express.error" />
          <KeyboardAwareScrollContainer
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.form}
          >
            <ThemeText base>{tr('add_phone_for_express.content')}</ThemeText>
            <PhoneFields
              prefix={phonePrefix}
              number={phoneNumber}
              numberError={phoneNumberError}
              getNumberRef={(input) => {
                // The form is drawn anew with what is wrong.
                if (phoneNumberError) input?.focus();
              }}
              onPrefix={setPhonePrefix}
              onNumber={setPhoneNumber}
            />
            <FieldError message={phoneNumberError} testID="phoneNumber_error" />
          </KeyboardAwareScrollContainer>
        </>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({ form: { flexGrow: 1, padding: 20, gap: 16 } });
