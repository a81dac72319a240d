/*
 * Explains the membership in a modal whose body depends on the membership type: a placeholder
 * while the type is unknown, a list of benefits with an add button for the one-time payment, and
 * the product page for the rest. Opening the terms is a handover in two steps. The wanted address
 * is put in a ref and the modal closes, then the cleanup on unmount opens the terms and names this
 * modal as the one to show next.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { formatCurrency } from '../../common/price/formatCurrency';
import { replaceTextWithComponentsArray } from '../../common/text/replaceText';
import { CloseButton } from '../../common/theme/CloseButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { AccountPlusProductPage } from '../../components/membership/AccountPlusProductPage';
import { AddBmPlusButton } from '../../components/membership/AddBmPlusButton';
import { BMPlusLogo } from '../../components/membership/BMPlusLogo';
import { InlineLogo } from '../../components/membership/InlineLogo';
import { MemberFrame } from '../../components/membership/MemberFrame';
import { tr } from '../../localisation/tr';
import { NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { useFreeBmPlusEnabled } from '../../services/membership/useFreeBmPlusEnabled';
import { BasketAccountPlusMode } from '../../state/BasketAccountPlusMode';
import { BmPlusType } from '../../state/bmPlus';
import {
  bmPlusSinglePaymentDescriptionSelector,
  bmPlusTypeSelector,
} from '../../state/bmPlusSelectors';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { useSelector } from '../../state/hooks';
import { PlusFooter } from './PlusFooter';
import { PlusMissing } from './PlusMissing';
import { usePlusScreen } from './usePlusScreen';

/**
 * The page for the one-time payment. Its texts and its price come from the description in the
 * store, so without one it shows PlusMissing, which can ask for the details again.
 */
function AccountPlusOneTimeInfo() {
  const navigation = useNavigation();
  const description = useSelector(bmPlusSinglePaymentDescriptionSelector);
  const currency = useSelector(cartCurrencySelector);
  const isFree = useFreeBmPlusEnabled();
  if (!description) return <PlusMissing />;

  const price = formatCurrency(Number(description.bmPlusPrice), currency);
  // Pairs of picture and text, where as const keeps each pair a tuple for the destructuring below.
  // The text also serves as the React key, so the three texts have to differ.
  const benefits = [
    [ICONS.plus.freeDelivery, description.freeDelivery],
    [ICONS.plus.exclusivePromotions, description.earnPoints],
    [ICONS.plus.plusGuarantee, description.unlimitedGuarantee],
  ] as const;
  // A free membership gets a fixed subtitle, so no price appears. Otherwise the sentence from the
  // shop has its {logo} and {bmplus_price} marks replaced by components, which is why the price
  // can be bold in the middle of the text.
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <BMPlusLogo />
        {isFree ? (
          <ThemeText base bold center>
            {tr('free_bm_plus_modal_subtitle')}
          </ThemeText>
        ) : (
          <ThemeText center size={18}>
            {replaceTextWithComponentsArray(description.becomeBmPlusMemberLearnMore, [
              { key: '{logo}', component: <InlineLogo /> },
              {
                key: '{bmplus_price}',
                component: (
                  <ThemeText bold size={18}>
                    {price}
                  </ThemeText>
                ),
              },
            ])}
          </ThemeText>
        )}
        {benefits.map(([picture, text]) => (
          <View key={text} style={styles.benefit}>
            <Image source={picture} />
            <ThemeText center size={15}>
              {text}
            </ThemeText>
          </View>
        ))}
        <ThemeText bold center size={18}>
          {description.dontMissOutBestGift}
        </ThemeText>
      </ScrollView>
      <View style={styles.footer}>
        <AddBmPlusButton
          primary
          mode={BasketAccountPlusMode.learn_more}
          onTap={() => navigation.goBack()}
        />
        <PlusFooter />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 20, paddingHorizontal: 24, paddingBottom: 24 },
  benefit: { alignItems: 'center', gap: 8 },
  footer: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 16 },
});

/**
 * Frame and close button are the same for each type; only the part below them changes.
 */
export default function AccountPlusInfoModal({ navigation }: ScreenProps<'AccountPlusInfoModal'>) {
  // Leaves the modal if the membership turns out to be switched off. The returned value isn't
  // needed here, as the type decides what is drawn.
  usePlusScreen();
  const { top, bottom } = useInsets();
  const type = useSelector(bmPlusTypeSelector);
  // A ref, because the cleanup below was created in the first render and would see only the first
  // value of a state.
  const wantedTerms = useRef<{ uri?: string }>(undefined);

  // The terms take the place of this page, and bring it back when they close.
  useEffect(
    () => () => {
      // Empty after an ordinary close, so only a press on the terms leads on to them.
      if (!wantedTerms.current) return;
      // Goes through NavigationService, since this screen is already being removed when the
      // cleanup runs.
      NavigationService.navigate('TermsAndConditionsModal', {
        ...wantedTerms.current,
        nextModalToShow: 'AccountPlusInfoModal',
      });
    },
    [],
  );

  // Shared by the close button, the product page and the terms handler.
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
              // Has to be set before close, because the unmount that follows reads it.
              wantedTerms.current = { uri };
              close();
            }}
          />
        </ScrollView>
      )}
    </MemberFrame>
  );
}

/**
 * May stand below the component that uses it: it is read at render time, when the module has long
 * been evaluated.
 */
const closeStyle = { alignSelf: 'flex-end', padding: 12 } as const;
