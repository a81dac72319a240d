/*
 * Shows the current country and, where there is a choice, the language, each as a row that leads
 * to its own selection screen. Nothing is changed here: both values are read from the store, so a
 * choice stored elsewhere shows up in these rows.
 */
import { ScrollView } from 'react-native';
import { DescriptionBlock } from '../../components/account/DescriptionBlock';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { getAvailableCountryData } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { languageSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';

export default function CountryAndLanguage({ navigation }: ScreenProps<'CountryAndLanguage'>) {
  // Subscribing to the country also redraws the screen when it changes, and with that
  // getAvailableCountryData is asked again whether the language row is due. A country with one
  // locale gets no such row, one with two does.
  const country = useSelector(({ global }) => global.country);
  const language = useSelector(languageSelector);
  useScreenFrame({ title: tr('my_account.country_and_language'), tabBar: 'hidden' });

  return (
    <OfflineBannerContainer isBelowHeader>
      <ScrollView>
        <DescriptionBlock
          isOnGround
          description={tr('country_and_language.description')}
          testID="country_and_language.description"
        />
        <MyAccountItemList
          label={tr('common.country')}
          data={[
            {
              country,
              iconName: 'chevron-right',
              testID: 'selectCountryAndLanguage',
              onPress: () => navigation.navigate('SelectCountry'),
            },
          ]}
          renderBottomSeparator
        />
        {getAvailableCountryData().locales.length > 1 && (
          <MyAccountItemList
            label={tr('common.language')}
            data={[
              {
                language,
                iconName: 'chevron-right',
                onPress: () => navigation.navigate('SelectLanguage'),
              },
            ]}
            renderBottomSeparator
          />
        )}
      </ScrollView>
    </OfflineBannerContainer>
  );
}
