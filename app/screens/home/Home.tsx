import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { PullToRefresh } from '../../common/lists/PullToRefresh';
import { useAnswer } from '../../common/useAnswer';
import { useInsets } from '../../common/useInsets';
import { DeliveryInfoLink } from '../../components/DeliveryInfoLink';
import { usePlusAddedToast } from '../../components/membership/usePlusAddedToast';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { SearchBar } from '../../components/SearchBar';
import { getCountry } from '../../localisation/locale';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { showTabBar } from '../../navigation/tabBar';
import { trackingConsent } from '../../platform/trackingConsent';
import { refreshContentfulCreate } from '../../services/catalogue/contentfulCreate';
import { isBmPlusHigherDiscountsEnabled } from '../../services/configuration/backendConfig';
import { currentCustomerId, currentUser } from '../../services/login/currentUser';
import { identifyMarketingCustomer } from '../../services/marketing/marketing';
import { addLinkedBmPlus } from '../../services/membership/addLinkedBmPlus';
import { fetchBmPlusInfo } from '../../services/membership/fetchBmPlusInfo';
import { bmPlusIsInTheCart, isBmPlusSubscribedSelector } from '../../state/bmPlusSelectors';
import type { CreateRowItem } from '../../state/contentfulCreate';
import { countryIdSelector, isBmPlusAddLinkSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { HomeCatalogueList } from './components/HomeCatalogueList';
import { MembershipBar } from './components/MembershipBar';
import { MembershipSheets } from './components/MembershipSheets';
import { RotatingPromotionsBanner } from './components/RotatingPromotionsBanner';
import { openCatalogueItem } from './openCatalogueItem';

/** German law asks for a word on delivery costs beside prices and discounts. */
function GermanyDeliveryBanner() {
  const navigation = useNavigation();
  const isInGermany = useSelector(countryIdSelector) === 'DE';
  if (!isInGermany) return null;
  return (
    <View style={styles.box}>
      <DeliveryInfoLink navigation={navigation} />
    </View>
  );
}

const rowsSelector = (state: RootState) => state.contentfulCreate.rows;
const isPlusSelector = (state: RootState) =>
  Boolean(isBmPlusSubscribedSelector(state) || bmPlusIsInTheCart(state));

/** The shop window. */
export function Home({ navigation }: ScreenProps<'Home'>) {
  const dispatch = useDispatch();
  const rows = useSelector(rowsSelector);
  const isPlus = useSelector(isPlusSelector);
  const { result: hasHigherDiscounts } = useAnswer(getCountry(), isBmPlusHigherDiscountsEnabled);
  const { top } = useInsets();
  const showPlusAdded = usePlusAddedToast();
  const [isRefreshing, setIsRefreshing] = useState(false);

  useEffect(() => {
    if (Platform.OS === 'ios') trackingConsent.request().catch(() => {});
    identifyMarketingCustomer(currentUser());
  }, []);

  const customerId = useSelector(currentCustomerId);
  useEffect(() => {
    if (customerId) dispatch(fetchBmPlusInfo());
  }, [dispatch, customerId]);

  useFocusEffect(
    useCallback(() => {
      showTabBar(navigation);
      dispatch(refreshContentfulCreate());
    }, [navigation, dispatch]),
  );

  const isLinked = useSelector(isBmPlusAddLinkSelector);
  useFocusEffect(
    useCallback(() => {
      if (!isLinked) return;
      dispatch(addLinkedBmPlus()).then((isAdded) => {
        if (isAdded) showPlusAdded();
      });
    }, [isLinked, dispatch, showPlusAdded]),
  );

  const open = useCallback((item: CreateRowItem) => dispatch(openCatalogueItem(item)), [dispatch]);

  async function refresh() {
    setIsRefreshing(true);
    await dispatch(refreshContentfulCreate(true));
    setIsRefreshing(false);
  }

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <SearchBar />
      <MembershipBar />
      <OfflineBannerContainer isBelowHeader onConnect={() => dispatch(refreshContentfulCreate())}>
        {rows?.length ? (
          <HomeCatalogueList
            rows={rows}
            onPress={open}
            isPlus={isPlus && Boolean(hasHigherDiscounts)}
            ListHeaderComponent={<RotatingPromotionsBanner testID="home.promotions" />}
            ListFooterComponent={<GermanyDeliveryBanner />}
            refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
          />
        ) : null}
      </OfflineBannerContainer>
      <MembershipSheets />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  box: { margin: 16 },
});
