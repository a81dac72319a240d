/*
 * Shows the formats of one product as a grid of tiles and opens the page of the one that is
 * tapped. Catalogue items come from the store; while there are none, a refresh runs behind the
 * loading screen. The items are narrowed first by product type, then by picture and orientation,
 * and the choices above the grid set the binding or orientation used for that. Openings pass
 * through a latest-only guard, so of several in progress the last tap decides.
 */
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Later } from '../../common/Later';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { getProductTypeColor } from '../../components/catalogue/categoryColors';
import { EmptyListView } from '../../components/catalogue/EmptyListView';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { useScreenFrame } from '../../components/useScreenFrame';
import { latestOnly } from '../../helpers/latestOnly';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { CatalogItem } from '../../products/AppLanding';
import { PRODUCT_TYPE_PHOTOBOOKS } from '../../products/contentProductNames';
import { PhotobookProductTypeId } from '../../products/photobookFormats';
import { AnalyticsEvent } from '../../services/analytics/AnalyticsEvent';
import { AnalyticsProvider } from '../../services/analytics/AnalyticsProvider';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { describeFailure } from '../../services/api/describeFailure';
import { refreshContentfulCreate } from '../../services/catalogue/contentfulCreate';
import {
  getLandingProductTypeIds,
  hasOrientations,
  ORIENTATION_TITLES,
  ORIENTATIONS,
  type Orientation,
  typeOfCatalogItem,
} from '../../services/productPages/landingProducts';
import {
  contentfulAppLangingByProductName,
  contentfulCatalogByProductName,
} from '../../state/appLandingSelectors';
import { setToastParams } from '../../state/globalTemporary';
import { shallowEqual, useDispatch, useSelector } from '../../state/hooks';
import { FormatTile } from './components/FormatTile';
import { type TypeChoice, TypeSelection } from './components/TypeSelection';
import { openFormat } from './openFormat';

const { SOFTCOVER, HARDCOVER, LAYFLAT } = PhotobookProductTypeId;
/**
 * The order here is the order on screen. Each key also forms the translation key and the test ID,
 * as in common.softcover and select_softcover.
 */
const BINDINGS = [
  ['layflat', LAYFLAT],
  ['softcover', SOFTCOVER],
  ['hardcover', HARDCOVER],
] as const;

export default function SelectFormat(screen: ScreenProps<'SelectFormat'>) {
  const { productName, backgroundColor = getProductTypeColor(productName) } = screen.route.params;
  useScreenFrame({
    tabBar: 'hidden',
    backgroundColor,
    back: { backActionRoute: ['Home', 'SearchResults'], iconColor: colors.white },
  });
  return (
    <Later>
      <Formats screen={screen} backgroundColor={backgroundColor} />
    </Later>
  );
}

interface FormatsProps {
  screen: ScreenProps<'SelectFormat'>;
  backgroundColor: string;
}

function Formats({ screen, backgroundColor }: FormatsProps) {
  const { productName, productTypeId, appLanding } = screen.route.params;
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const { title, items = [] } = useSelector(contentfulCatalogByProductName(productName));
  const found = useSelector(contentfulAppLangingByProductName(productName));
  const [binding, setBinding] = useState(productTypeId);
  // The shop's word on what is a poster may come after a link has led here.
  const landingTypeIds = useSelector(() => getLandingProductTypeIds(productName), shallowEqual);
  // One binding, from the route or from a tap, replaces the whole list of landing types.
  const typeIds = binding ? [binding] : landingTypeIds;
  // A wish rather than the final word: orientation below checks it against what is on offer.
  const [chosen, setChosen] = useState<Orientation>('Portrait');
  const [hasFailed, setHasFailed] = useState(false);
  const [opening, setOpening] = useState<string>();
  const [beginOpening] = useState(latestOnly);

  useEffect(() => {
    trackAnalyticsEvent(AnalyticsEvent.CATEGORY_PAGE, { categoryId: productName }, [
      AnalyticsProvider.FIREBASE,
    ]);
  }, [productName]);

  const load = useCallback(
    async (force = false) => {
      // Cleared first, so that trying again with an empty list brings back the loading screen.
      setHasFailed(false);
      await dispatch(refreshContentfulCreate(force));
      // Set whenever the refresh has ended, even if it brought items. That does no harm, as the
      // flag is read only together with isEmpty.
      setHasFailed(true);
    },
    [dispatch],
  );
  const isEmpty = items.length === 0;
  // Runs when the screen opens without items and again if the list becomes empty; content already
  // in the store triggers no refresh from here.
  useEffect(() => {
    if (isEmpty) load();
  }, [isEmpty, load]);

  // An item without a known type counts as -1, so that it matches no product type.
  const ofType = items.filter((item) => typeIds.includes(typeOfCatalogItem(item) ?? -1));
  const hangs = hasOrientations(productName);
  // Orientations are recognised by their word in the item's name, and only those found among the
  // current types are offered.
  const offered = ORIENTATIONS.filter((each) => ofType.some(({ name }) => name?.includes(each)));
  // If only landscape items exist, the initial Portrait isn't on offer and Landscape is used. With
  // none on offer this is undefined, and the filter below lets every orientation through.
  const orientation = offered.includes(chosen) ? chosen : offered[0];
  // Items without a picture are left out, though they still count towards the orientations offered
  // above.
  const formats = ofType.filter(
    ({ name, productImageUrl }) =>
      productImageUrl && (!hangs || !orientation || name?.includes(orientation)),
  );

  // Layflat appears only if the catalogue holds such an item; the other two are always offered.
  // Until a binding is set, each one among the landing types is marked as chosen.
  const bindings = BINDINGS.filter(
    ([, id]) => id !== LAYFLAT || items.some((item) => typeOfCatalogItem(item) === LAYFLAT),
  ).map(([key, id]) => ({
    key,
    title: tr(`common.${key}`),
    testID: `select_${key}`,
    isChosen: typeIds.includes(id),
    onPress: () => setBinding(id),
  }));
  const orientations = offered.map((key) => ({
    key,
    title: tr(ORIENTATION_TITLES[key]),
    testID: ORIENTATION_TITLES[key],
    isChosen: key === orientation,
    onPress: () => setChosen(key),
  }));
  let choices: TypeChoice[] = hangs ? orientations : [];
  // Photo books choose by binding, whatever was prepared for orientations.
  if (productName === PRODUCT_TYPE_PHOTOBOOKS) choices = bindings;

  async function open(item: CatalogItem) {
    // From here on, isWanted of any earlier tap answers no. openFormat gets it too, as the choice
    // may change while it is at work.
    const isWanted = beginOpening();
    // Tiles compare their name with this one, which puts the spinner on the tapped tile alone.
    setOpening(item.name);
    try {
      await dispatch(
        openFormat({
          item,
          landing: { ...appLanding, ...found },
          orientation: hangs ? orientation : undefined,
          screen,
          isWanted,
        }),
      );
    } catch (failure) {
      // A failure of a format the customer has moved on from shows no message.
      if (isWanted()) dispatch(setToastParams({ text: describeFailure(failure), type: 'error' }));
    }
    // An earlier opening that ends late must not take the spinner off the newer tile.
    if (isWanted()) setOpening(undefined);
  }

  // open is a new function at each render and closes over the current orientation and landing.
  // Going through the ref keeps press the same, so memoised tiles needn't render again, yet a tap
  // still runs the newest open.
  const latestOpen = useLatest(open);
  const press = useCallback((item: CatalogItem) => latestOpen.current(item), []);

  // The loading screen goes once there are items or the refresh has ended without any.
  if (isEmpty && !hasFailed) return <LoadingScreen />;
  // Coming back online forces a reload only while there are no items. The empty view needs both
  // lists to be empty: if a choice has no formats, the header must stay so that another can be
  // picked.
  return (
    <OfflineBannerContainer isBelowHeader onConnect={isEmpty ? () => load(true) : undefined}>
      {formats.length === 0 && choices.length === 0 ? (
        <EmptyListView
          infoText={tr('crosssell.error_alert.description')}
          buttonText={tr('common.try_again')}
          onButtonPress={() => load(true)}
        />
      ) : (
        <FlatList
          data={formats}
          keyExtractor={({ name, title: words }) => name ?? words ?? ''}
          numColumns={2}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.list, { paddingBottom: bottom + 20 }]}
          ListHeaderComponent={
            <View style={styles.header}>
              <View style={[styles.band, { backgroundColor }]}>
                <ThemeText h4 bold center role="heading" aria-level={1} color={colors.white}>
                  {title}
                </ThemeText>
              </View>
              {choices.length > 0 ? (
                <TypeSelection choices={choices} />
              ) : (
                <View style={styles.gap} />
              )}
            </View>
          }
          renderItem={({ item }) => (
            <FormatTile item={item} isOpening={item.name === opening} onPress={press} />
          )}
        />
      )}
    </OfflineBannerContainer>
  );
}

/**
 * The header's margin of -10 cancels the list's padding of 10, so the coloured band reaches both
 * edges while the tiles stay inset.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: 10 },
  header: { marginHorizontal: -10 },
  band: { paddingHorizontal: 20, paddingBottom: 24, paddingTop: 8 },
  gap: { height: 16 },
});
