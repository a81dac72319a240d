/*
 * Shows the form for a new or a known address, and saves it with the check button in the header.
 * useAddressForm holds the values, the errors and the saving, and AddressFields draws the fields
 * from what it returns. A failure that belongs to no field goes through global.errorText to the
 * banner above the form. That text is shared state, so the hook empties it on opening and at the
 * start of a save, and this screen does when the connection returns.
 */
import { useRef } from 'react';
import { type ScrollViewInstance, StyleSheet } from 'react-native';
import { MessageBanner } from '../../common/banners/MessageBanner';
import { NavBarButton } from '../../common/header/NavBarButton';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { SendingScreen } from '../../common/loading/SendingScreen';
import { colors } from '../../common/theme/colors';
import { useInsets } from '../../common/useInsets';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { setErrorText } from '../../state/global';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import { AddressFields } from './components/AddressFields';
import { useAddressForm } from './useAddressForm';

export default function EditAddress({ route: { params } }: ScreenProps<'EditAddress'>) {
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const isOnline = useSelector(onlineStateSelector);
  const errorText = useSelector(({ global }) => global.errorText);
  const address = useAddressForm(params);
  const scrollView = useRef<ScrollViewInstance>(null);

  const from = params?.fromRouteName;
  // An address without an id counts as a new one, and so does a visit without params: both get the
  // title for adding.
  const isKnown = Boolean(params?.shipmentAddress?.shipmentAddressId);
  useScreenFrame({
    title: tr(isKnown ? 'common.edit_address' : 'common.add_new_address'),
    back: { backActionRoute: from === 'Registration' ? 'Basket' : from },
    right: (
      <NavBarButton
        isRight
        disabled={address.isSaving}
        iconMaterial={<MaterialIcon name="check" size={24} color={colors.fontPrimary} />}
        onPress={address.save}
        testID="common.done_icon"
        accessibilityLabel={tr('common.done')}
      />
    ),
    tabBar: 'hidden',
  });

  // During a save online the fields are unmounted. What was typed outlasts that because
  // useAddressForm is called above this choice, and the fields mount again with its values when
  // the save fails. Offline the form stays in view.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={() => dispatch(setErrorText(''))}>
      {address.isSaving && isOnline ? (
        <SendingScreen />
      ) : (
        <>
          <MessageBanner error={errorText} testID="edit_address.error" />
          <KeyboardAwareScrollContainer
            ref={scrollView}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.form, { paddingBottom: Math.max(20, bottom) }]}
          >
            <AddressFields address={address} params={params} scrollView={scrollView} />
          </KeyboardAwareScrollContainer>
        </>
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1, padding: 20, gap: 12 },
});
