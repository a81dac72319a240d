/*
 * Shows the heading and the cards of the products proposed before checkout. Until offers have
 * arrived there is a loading screen. After that the cards are mounted but invisible while their
 * pictures load, each card adding to a count in the store. The list appears when the count reaches
 * the number of items, or when waiting has taken too long.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../../../common/loading/LoadingScreen';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { useIsLate } from '../../../../common/useIsLate';
import { DeliveryInfoLink } from '../../../../components/DeliveryInfoLink';
import { getCountry } from '../../../../localisation/locale';
import { tr } from '../../../../localisation/tr';
import {
  type CrossSellItem,
  getCrossSellCheckoutItems,
  getLoadedCheckoutPreviewCount,
  isCrossSellCheckoutLoading,
} from '../../../../state/crossSell';
import { useSelector } from '../../../../state/hooks';
import { CrossSellItemCard } from './CrossSellItemCard';

/**
 * One array for all renders, so a list that hasn't come yet keeps the same identity.
 */
const NONE: CrossSellItem[] = [];

export function BeforeYouGoList() {
  const items = useSelector(getCrossSellCheckoutItems) ?? NONE;
  const isLoading = useSelector(isCrossSellCheckoutLoading);
  // Three items need a count of three. With no items 0 >= 0 is true, so an empty list never waits
  // for pictures.
  const hasPictures = useSelector((state) => getLoadedCheckoutPreviewCount(state) >= items.length);
  const isLate = useIsLate(hasPictures ? null : 'pictures');
  // Decides on opacity, not on mounting. The cards have to be mounted while incomplete, because
  // their images do the counting; taken out of the tree, they would never load and only lateness
  // could end the wait.
  const isComplete = hasPictures || isLate;
  return (
    <View style={styles.all}>
      <View style={styles.head}>
        <ThemeText h6 bold center role="heading" style={styles.title}>
          {tr('before_you_go')}
        </ThemeText>
        <ThemeText small center color={colors.fontPrimaryLight3}>
          {tr('before_you_go_subtitle')}
        </ThemeText>
      </View>
      {isLoading || items.length === 0 ? (
        <LoadingScreen />
      ) : (
        // All at once, when their pictures are there.
        <View style={styles.all}>
          <View style={[styles.all, !isComplete && styles.hidden]}>
            <CrossSellCheckoutList items={items} />
          </View>
          {isComplete ? null : (
            <View style={StyleSheet.absoluteFill}>
              <LoadingScreen />
            </View>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * Keys come from the design's ID, so a card keeps its own state, such as having been added, if the
 * order changes. The index only names the card for tests.
 */
function CrossSellCheckoutList({ items }: { items: CrossSellItem[] }) {
  const navigation = useNavigation();
  return (
    <ScrollView contentContainerStyle={styles.list}>
      {items.map((item, index) => (
        <CrossSellItemCard key={`cross-sell-${item.publicDesignId}`} item={item} index={index} />
      ))}
      {getCountry() === 'DE' ? <DeliveryInfoLink navigation={navigation} /> : null}
    </ScrollView>
  );
}

/**
 * The hidden style keeps its place in the layout, so nothing moves when the cards appear.
 */
const styles = StyleSheet.create({
  all: { flex: 1 },
  head: { gap: 4, paddingTop: 20, paddingHorizontal: 20, paddingBottom: 12 },
  // Beside the close button.
  title: { paddingHorizontal: 44 },
  hidden: { opacity: 0 },
  list: { padding: 20, paddingTop: 8, gap: 16 },
});
