/*
 * Lists the languages of the available country data and marks the one that the store holds. A
 * press dispatches the change, and the screen keeps no choice of its own: the mark follows the
 * store's value.
 */
import { ScrollView } from 'react-native';
import { DescriptionBlock } from '../../components/account/DescriptionBlock';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { getAvailableCountryData } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { changeLanguage } from '../../services/global/changeShop';
import { languageSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

export default function SelectLanguage() {
  const dispatch = useDispatch();
  // Compared with each listed language by strict equality, so no row is marked when the store's
  // value isn't among them.
  const chosen = useSelector(languageSelector);
  useScreenFrame({ title: tr('my_account.choose_language'), tabBar: 'hidden' });

  return (
    <OfflineBannerContainer isBelowHeader>
      <ScrollView>
        <DescriptionBlock
          isOnGround
          description={tr('select_language.description')}
          testID="select_language.description"
        />
        <MyAccountItemList
          data={getAvailableCountryData().locales.map((language) => ({
            language,
            size: 'small',
            isChosen: language === chosen,
            // Each row closes over its own language, so the list needs no index or key to tell
            // what was pressed.
            onPress: () => dispatch(changeLanguage(language)),
          }))}
        />
      </ScrollView>
    </OfflineBannerContainer>
  );
}
