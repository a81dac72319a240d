/*
 * Draws the basket as a virtualised list whose rows are addressed by key, with the store as the
 * source of those keys. The cart slice is reduced to an array of keys, each key goes to a row
 * component, and that component gets nothing else but a test id. Pulling down reloads the cart
 * through the store, so new rows arrive by way of the selector and not from the refresh call
 * itself.
 */
import { useScrollToTop } from '@react-navigation/native';
import isEqual from 'fast-deep-equal';
import { type ReactElement, type ReactNode, useRef, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { PullToRefresh } from '../../../common/lists/PullToRefresh';
import { LoadingScreen } from '../../../common/loading/LoadingScreen';
import { colors } from '../../../common/theme/colors';
import { CartSectionTitle } from '../../../components/basket/CartSectionTitle';
import { tr } from '../../../localisation/tr';
import { isMotionReduced } from '../../../platform/isMotionReduced';
import { cartGet } from '../../../services/cart/cartGet';
import { BmPlusType } from '../../../state/bmPlus';
import { bmPlusTypeSelector } from '../../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import { type ItemKey, listItemKeys } from '../listItemKeys';
import { CartItemController } from './CartItemController';

interface CartListProps {
  header?: ReactNode;
  footer?: ReactElement;
}

/**
 * Defined outside the component so that its identity stays the same between renders. The index in
 * the test id is the position on screen, so an item's id shifts when one above it goes.
 */
const renderItem = ({ item, index }: { item: ItemKey; index: number }) => (
  <CartItemController itemKey={item} testID={`basket.item.${index}`} />
);

/** The items of the basket. Each draws itself: the list knows their names alone. */
export function CartList({ header, footer }: CartListProps) {
  const dispatch = useDispatch();
  // A subscription stands above the products.
  const isPlusApart = useSelector((state) => bmPlusTypeSelector(state) === BmPlusType.SUBSCRIPTION);
  // Compared by content: a store change that leaves the keys equal keeps the old array and does
  // not redraw the list.
  const keys = useSelector(({ cart }) => listItemKeys(cart, isPlusApart), isEqual);
  const isAdding = useSelector(({ cart }) => Boolean(cart.adding?.length));
  const [isRefreshing, setIsRefreshing] = useState(false);
  const list = useRef<FlatList<ItemKey>>(null);
  // The function reads the list ref when it is called, so the object kept from the first render
  // still reaches the mounted list. The reduced motion setting is also asked at that moment.
  const top = useRef({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0, animated: !isMotionReduced() }),
  });
  useScrollToTop(top);

  // The spinner stays until the dispatched reload has resolved.
  async function refresh() {
    setIsRefreshing(true);
    await dispatch(cartGet());
    setIsRefreshing(false);
  }

  // Keys become strings for React, so two items must not yield the same string. The section title
  // needs both a subscription and at least one key.
  return (
    <FlatList
      ref={list}
      data={keys}
      renderItem={renderItem}
      keyExtractor={String}
      initialNumToRender={3}
      maxToRenderPerBatch={4}
      windowSize={5}
      refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
      ListHeaderComponent={
        <>
          {isAdding ? <LoadingScreen transparent /> : null}
          {header}
          {isPlusApart && keys.length > 0 ? (
            <CartSectionTitle title={tr('common_products')} />
          ) : null}
        </>
      }
      ListFooterComponent={footer}
      style={styles.page}
      contentContainerStyle={styles.list}
      testID="basket.items"
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.homeBackground },
  list: { paddingTop: 12, paddingBottom: 12 },
});
