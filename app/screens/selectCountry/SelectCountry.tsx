/*
 * Lists the countries as rows and marks the current one. A press dispatches the change at once,
 * with no step to confirm it. The screen keeps no choice of its own: the mark is read from the
 * state and moves when the country there changes.
 */
import { ScrollView } from 'react-native';
import { useInsets } from '../../common/useInsets';
import { DescriptionBlock } from '../../components/account/DescriptionBlock';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { getCountries } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { changeCountry } from '../../services/global/changeShop';
import { useDispatch, useSelector } from '../../state/hooks';

export default function SelectCountry() {
  const dispatch = useDispatch();
  // Added below the list so that its last row can be scrolled clear of the device's bottom edge.
  const { bottom } = useInsets();
  const chosen = useSelector(({ global }) => global.country);
  useScreenFrame({ title: tr('my_account.choose_country'), tabBar: 'hidden' });

  return (
    <OfflineBannerContainer isBelowHeader>
      <ScrollView contentContainerStyle={{ paddingBottom: bottom }}>
        <DescriptionBlock
          isOnGround
          description={tr('select_country.description')}
          testID="select_country.description"
        />
        <MyAccountItemList
          data={getCountries().map((country) => ({
            country,
            size: 'small',
            isChosen: country === chosen,
            testID: `select.${country}`,
            // Doesn't navigate; whatever follows from the change is up to the dispatched action.
            onPress: () => dispatch(changeCountry(country)),
          }))}
        />
      </ScrollView>
    </OfflineBannerContainer>
  );
}
