/*
 * Sums up the design that was just added and offers families that go with it in a horizontal row.
 * A tap on a card replaces the current page with that family's page and then closes the modal. The
 * props that aren't used for the offers go to the summary as a whole, and the close callback,
 * currency and country are also read from them. Whether the modal is visible is up to the owner,
 * which hears of each way out through onClose.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { Modal } from '../../common/modals/Modal';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import type { PriceList } from '../../products/PriceList';
import { isPublicNonPersonalizedProductType } from '../../products/productTypePredicates';
import type { CardDesign } from '../catalogue/DesignFamilyCard';
import { AccountPlusProductPage } from '../membership/AccountPlusProductPage';
import { DesignSummary, type DesignSummaryProps } from './DesignSummary';
import { RelatedPosterCard } from './RelatedPosterCard';

export interface RelatedPostersModalProps extends DesignSummaryProps {
  isVisible: boolean;
  /** Of the design that was just added. */
  categoryId: number;
  productId: number;
  /**
   * Appears only together with the row of cards, so it isn't shown when there are no related
   * posters.
   */
  relatedItemsTitle: string;
  /** Families of designs. */
  relatedPosters: readonly (readonly CardDesign[])[];
  prices?: PriceList | null;
  /**
   * While this is false, a tap on a card does nothing and the modal stays open.
   */
  online: boolean;
  /** Which page they open. */
  target?: 'ViewStudioDesignFamily' | 'ViewDesignFamily';
  /**
   * Called just before onClose, so the owner gets both calls from one tap and needn't close the
   * modal here.
   */
  onDoNotShowAgainButtonPress: () => void;
}

/**
 * The encrypted id goes first; the plain one serves only when the other is null or undefined.
 */
const idOf = ({ designIdEncrypted, designId }: CatalogueDesign) => designIdEncrypted ?? designId;

/** After a poster went into the basket: what would look good beside it. */
export function RelatedPostersModal({
  isVisible,
  categoryId,
  productId,
  relatedItemsTitle,
  relatedPosters,
  prices,
  online,
  target = 'ViewStudioDesignFamily',
  onDoNotShowAgainButtonPress,
  ...summary
}: RelatedPostersModalProps) {
  const navigation = useNavigation();
  const { top, bottom } = useInsets();
  // Read out of the rest props and not destructured in the signature, because DesignSummary needs
  // them too and would lose them otherwise.
  const { onClose, currency, countryId } = summary;

  const open = (family: readonly CardDesign[]) => {
    const [design] = family;
    if (!online || !design) return;
    const { categoryName, productTypeId } = design;
    // Replacing takes the current page off the stack, so going back from the family doesn't lead
    // to it again. The design's own category counts only if it comes with a name, and is turned
    // into a number, '12' into 12; otherwise that of the added design is used. For
    // 'ViewStudioDesignFamily' the spread value is false, which adds no further parameters.
    navigation.dispatch(
      StackActions.replace(target, {
        categoryId: categoryName ? Number(design.categoryId) : categoryId,
        designId: idOf(design),
        ...(target === 'ViewDesignFamily' && {
          designs: [...family],
          productTypeId,
          isPublicNonPersonalized: isPublicNonPersonalizedProductType(productTypeId),
        }),
      }),
    );
    // The modal isn't a page of the navigator, so it has to be closed separately. An ignored tap
    // returns earlier and doesn't get here.
    onClose();
  };

  // A row's key is the preview id of its first design, or its index when that id is missing or
  // empty. With 2.5 cards on screen the next card is cut off at the edge: in a window 390 wide
  // each takes 144, so two of them and the row's padding of 10 leave 92 for the third.
  return (
    <Modal visible={isVisible} animationType="slide" onRequestClose={onClose}>
      <ScrollView
        style={styles.page}
        contentContainerStyle={{ paddingTop: top, paddingBottom: Math.max(20, bottom) }}
      >
        <View style={styles.header}>
          <ThemeButton
            shrink
            transparent
            noBorder
            slimText
            title={tr('artistic_posters.order_flow_modal.do_not_show_again')}
            textStyle={styles.doNotShow}
            onPress={() => {
              onDoNotShowAgainButtonPress();
              onClose();
            }}
          />
          <CloseButton onPress={onClose} />
        </View>
        <DesignSummary {...summary} />
        <AccountPlusProductPage
          categoryId={categoryId}
          productId={productId}
          onClose={onClose}
          onTerms={(uri) => {
            // Closes the modal as well as opening the terms, since navigating by itself doesn't
            // change the owner's isVisible.
            onClose();
            navigation.navigate('TermsAndConditionsModal', { uri });
          }}
        >
          {relatedPosters.length > 0 && (
            <>
              <ThemeText base bold role="heading" style={styles.title}>
                {relatedItemsTitle}
              </ThemeText>
              <FlatList
                horizontal
                data={relatedPosters}
                keyExtractor={([design], index) => design?.previewId || String(index)}
                showsHorizontalScrollIndicator={false}
                contentContainerStyle={styles.row}
                renderItem={({ item }) => (
                  <RelatedPosterCard
                    designs={item}
                    prices={prices}
                    currency={currency}
                    numberOnScreen={2.5}
                    showPriceStar={countryId === 'DE'}
                    onPress={() => open(item)}
                  />
                )}
              />
            </>
          )}
        </AccountPlusProductPage>
      </ScrollView>
    </Modal>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 10,
  },
  doNotShow: { fontSize: 14, color: colors.fontPrimaryLight3, textDecorationLine: 'underline' },
  title: { paddingHorizontal: 20, marginTop: 10, marginBottom: 10 },
  row: { paddingHorizontal: 10 },
});
