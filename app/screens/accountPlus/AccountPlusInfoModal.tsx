import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { CloseButton } from '../../common/theme/CloseButton';
import { useInsets } from '../../common/useInsets';
import { AccountPlusProductPage } from '../../components/membership/AccountPlusProductPage';
import { MemberFrame } from '../../components/membership/MemberFrame';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { BmPlusType } from '../../state/bmPlus';
import { bmPlusTypeSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';
import { AccountPlusOneTimeInfo } from './AccountPlusOneTimeInfo';
import { PlusMissing } from './PlusMissing';
import { usePlusScreen } from './usePlusScreen';

/** Everything about the membership, in the form in which it is sold here. */
export default function AccountPlusInfoModal({ navigation }: ScreenProps<'AccountPlusInfoModal'>) {
  usePlusScreen();
  const { top, bottom } = useInsets();
  const type = useSelector(bmPlusTypeSelector);
  const wantedTerms = useRef<{ uri?: string }>(undefined);

  // The terms take the place of this page, and bring it back when they close.
  useEffect(
    () => () => {
      if (!wantedTerms.current) return;
      NavigationService.navigate('TermsAndConditionsModal', {
        ...wantedTerms.current,
        nextModalToShow: 'AccountPlusInfoModal',
      });
    },
    [],
  );

  const close = () => navigation.goBack();
  return (
    <MemberFrame style={{ flex: 1, paddingTop: top, paddingBottom: bottom }}>
      <CloseButton onPress={close} testID="account_plus_info.close" style={closeStyle} />
      {type === undefined ? (
        <PlusMissing />
      ) : type === BmPlusType.ONE_TIME_PAYMENT ? (
        <AccountPlusOneTimeInfo />
      ) : (
        <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
          <AccountPlusProductPage
            skipResetNavigation
            isForReading
            onClose={close}
            onTerms={(uri) => {
              wantedTerms.current = { uri };
              close();
            }}
          />
        </ScrollView>
      )}
    </MemberFrame>
  );
}

const closeStyle = { alignSelf: 'flex-end', padding: 12 } as const;
