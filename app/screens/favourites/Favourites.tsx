/*
 * Draws the customer's favourites in two columns and asks for them anew on each focus, on
 * reconnecting and on retry. The list comes from the store, so what is already there is shown
 * while the refresh runs; whether the refresh succeeded matters only when the list is empty.
 * Prices take a second path: they are asked for by country, currency and skus, then merged into
 * the products just before drawing. Guests get a sign-in block above the list.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { keepPlace } from '../../common/lists/keepPlace';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { useIsLate } from '../../common/useIsLate';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { FavouriteProductTile } from '../../components/FavouriteProductTile';
import { LoadFailed } from '../../components/LoadFailed';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { usePriceAnswer } from '../../components/usePriceAnswer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { useKept } from '../../helpers/useKept';
import { getCountry } from '../../localisation/locale';
import { tr } from '../../localisation/tr';
import { goHome } from '../../navigation/goHome';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { refreshFavourites } from '../../services/favourites/refreshFavourites';
import { openContentLink } from '../../services/links/openContentLink';
import { withPrices } from '../../services/prices/productPrices';
import { cartCurrencySelector } from '../../state/cartCurrencySelector';
import { type FavouriteProduct, favouritesSelector } from '../../state/favouritesList';
import { useDispatch, useSelector } from '../../state/hooks';
import { userSelectors } from '../../state/userSelectors';

interface Prices {
  /** Where they hold. */
  place: string;
  /**
   * Keyed by sku, so prices still find their products when the list has changed order or length
   * since they were asked for.
   */
  bySku: ReadonlyMap<string, Pick<FavouriteProduct, 'price' | 'priceInitial'>>;
}

/**
 * The customer's favourites, the newest first. They are there at once; their prices follow, and those that
 * are known stay while they are asked for anew.
 */
function useShownFavourites() {
  const favourites = useSelector(favouritesSelector);
  // Country and currency together, for example "GB GBP". It is part of the question and is also
  // stored with the answer, so that an answer can later be checked against the current place.
  const place = `${getCountry()} ${useSelector(cartCurrencySelector)}`;

  const skus = favourites.map(({ sku }) => sku).join(' ');
  // The key names everything the prices depend on: skus "a" and "b" in "GB GBP" give "GB GBP a b".
  // Adding or removing a favourite changes it and so asks again; with no favourites it is null, as
  // there is nothing to price.
  const { result } = usePriceAnswer(skus ? `${place} ${skus}` : null, async (): Promise<Prices> => {
    const priced = await withPrices(favourites);
    return { place, bySku: new Map(priced.map((product) => [product.sku, product])) };
  });
  const latest = useKept(result, () => !!result);
  // Kept prices count only for the place they were asked for. After a change from "GB GBP" to "DE
  // EUR" they are dropped at once, so that no amount appears under the wrong currency while the
  // new ones are on their way.
  const known = latest?.place === place ? latest.bySku : undefined;

  return useMemo(
    () =>
      favourites
        .map((product) => {
          const { price, priceInitial } = known?.get(product.sku) ?? {};
          // Price and initial price are overwritten even when unknown, so a price stored with the
          // favourite itself is not shown. The reverse below works on the new array that map made;
          // on the store's own array it would change the state.
          return { ...product, price, priceInitial };
        })
        .reverse(),
    [favourites, known],
  );
}

/** For guests: what they mark is on this phone only. */
function SignInBlock() {
  const navigation = useNavigation();
  return (
    <View style={styles.frame}>
      <View style={styles.heading}>
        <MaterialCommunityIcon name="clock-outline" size={24} color={colors.neutral90} />
        <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.text}>
          {tr('favorites.sign_in_block.heading')}
        </BMText>
      </View>
      <BMText fontStyle="bodyMedium" fontWeight="regular">
        {tr('favorites.sign_in_block.subheading')}
      </BMText>
      <Button
        type="primary"
        size="medium"
        title={tr('favorites.sign_in_block.cta')}
        onPress={() =>
          navigation.navigate('Login', {
            redirect: { backRouteName: 'Favourites', useGoBackOnSuccess: true },
          })
        }
        testID="favorite.sign_in"
        style={styles.button}
      />
    </View>
  );
}

const open = ({ deepLink }: FavouriteProduct) => {
  // A favourite without a usable link stays in the list, but pressing it does nothing.
  if (typeof deepLink === 'string' && deepLink) openContentLink(deepLink);
};

const renderTile = ({ item, index }: { item: FavouriteProduct; index: number }) => (
  <View style={styles.cell}>
    <FavouriteProductTile
      product={item}
      addToFavouritesEnabled
      onPress={open}
      testID={`favorite.${index}`}
    />
  </View>
);

export default function Favourites({ route }: ScreenProps<'Favourites'>) {
  const dispatch = useDispatch();
  const isLogged = useSelector(userSelectors.isLogged);
  const products = useShownFavourites();

  // Without hasBackButton in the params, left is set to null; with it, the key is left out
  // altogether and the frame's own default applies.
  useScreenFrame({
    title: tr('favorites.title'),
    ...(!route.params?.hasBackButton && { left: null }),
  });

  // Three values: undefined while the first answer is awaited, true once a refresh has succeeded,
  // false when it failed.
  const [isKnown, setIsKnown] = useState<boolean>();
  const [round, setRound] = useState(0);
  const refresh = useCallback(() => {
    // The count gives each refresh its own key for useIsLate, so that a retry is not judged by the
    // wait before it.
    setRound((before) => before + 1);
    // True stays true, so an empty list that is known to be empty does not flash back to loading
    // on each focus. False becomes undefined, so a retry shows the loading screen again.
    setIsKnown((before) => before || undefined);
    dispatch(refreshFavourites()).then(setIsKnown);
  }, [dispatch]);
  useFocusEffect(refresh);
  const isLate = useIsLate(isKnown === undefined ? String(round) : null);

  // An empty list can mean three things: nothing is marked, the answer is still to come, or it
  // failed. A wait that has become late is drawn as failed, though an answer that arrives
  // afterwards still replaces it.
  function drawEmpty() {
    if (isKnown) {
      return (
        <EmptyListView
          infoText={tr('favorites.empty')}
          buttonText={tr('favorites.button')}
          onButtonPress={goHome}
          testID="favorites"
        />
      );
    }
    if (isKnown === undefined && !isLate) return <LoadingScreen />;
    return <LoadFailed onRetry={refresh} testID="favorites.failed" />;
  }

  return (
    <OfflineBannerContainer isBelowHeader onConnect={refresh}>
      {products.length === 0 ? (
        drawEmpty()
      ) : (
        <FlatList
          data={products}
          numColumns={2}
          keyExtractor={({ sku }) => sku}
          renderItem={renderTile}
          renderScrollComponent={keepPlace}
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={isLogged ? undefined : <SignInBlock />}
          contentContainerStyle={styles.list}
          testID="favorites.list"
        />
      )}
    </OfflineBannerContainer>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 8, paddingVertical: 12 },
  // Also the last one alone in its row.
  cell: { width: '50%', paddingHorizontal: 8, paddingTop: 4, paddingBottom: 20 },
  frame: {
    gap: 8,
    marginHorizontal: 8,
    marginTop: 12,
    marginBottom: 20,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.neutral30,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
  button: { minHeight: 44, marginTop: 4 },
});
