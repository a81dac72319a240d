/*
 * Shows the last order dates of each product category in a table with one column for standard and
 * one for express delivery. `useShopAnswer` loads them; a loading view stands in for the table
 * until it is done, and an error adds a retry row below. Each `CategoryRow` gets its texts, and
 * whether a day has passed, from the date helpers. The head and the rows both ask `useTableStyle`
 * for what changes with large letters.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { LOD_ICONS } from '../../common/images/LOD_ICONS';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { CloseButton } from '../../common/theme/CloseButton';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { useLetterScale } from '../../common/useLetterScale';
import { OfflineBannerContainer } from '../../components/OfflineBannerContainer';
import { RetryRow } from '../../components/RetryRow';
import { useShopAnswer } from '../../components/useShopAnswer';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import {
  getLastOrderDate,
  isLastOrderDatePassed,
  type LastOrderDateCategory,
  loadLastOrderDates,
} from '../../services/lastOrderDates/lastOrderDates';

const COLOR = colors.green2;

export default function ShippingInformationModal({
  navigation,
}: ScreenProps<'ShippingInformationModal'>) {
  // The bottom inset counts only where it is more than the usual 20: an inset of 34 leaves 34
  // points below the content, and none leaves 20.
  const { top, bottom } = useInsets();
  // `result` and `error` are looked at only once `loading` is over. After a failure the title and
  // the head of the table are still there, with the retry row under them.
  const { loading, result, error, retry } = useShopAnswer('dates', loadLastOrderDates);
  const table = useTableStyle();

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <CloseButton
        color={COLOR}
        onPress={() => navigation.goBack()}
        testID="shipping_information.close"
        style={styles.close}
      />
      <OfflineBannerContainer isBelowHeader customStyles={styles.page}>
        {!loading ? (
          <ScrollView
            contentContainerStyle={[styles.content, { paddingBottom: Math.max(20, bottom) }]}
          >
            <Image source={LOD_ICONS.modalHeader} style={styles.picture} />
            <ThemeText h5 bold center role="heading" color={COLOR}>
              {tr('shipping_information_title')}
            </ThemeText>
            <ThemeText base center color={COLOR} style={styles.subtitle}>
              {tr('shipping_information_subtitle')}
            </ThemeText>
            <View style={[styles.row, table.row, styles.head]}>
              <ThemeText small bold color={COLOR} style={[styles.category, table.category]}>
                {tr('shipping_table_product')}
              </ThemeText>
              <Way icon={ICONS.standardIcon} title={tr('shipping_table_standard')} />
              <Way icon={ICONS.expressIcon} title={tr('shipping_table_express')} />
            </View>
            {result?.categories?.map((category) => (
              <CategoryRow key={category.localizedCategory} {...category} />
            ))}
            {error ? (
              <View style={styles.missing}>
                <RetryRow onRetry={retry} testID="shipping_information.retry" />
              </View>
            ) : null}
          </ScrollView>
        ) : (
          <LoadingScreen transparent />
        )}
      </OfflineBannerContainer>
    </View>
  );
}

/**
 * The heading of a date column. It shares `styles.date` with the cells below, so at normal letter
 * size both get the same part of the width.
 */
const Way = ({ icon, title }: { icon: number; title: string }) => (
  <View style={[styles.date, styles.way]}>
    <Image source={icon} />
    <ThemeText small bold center color={COLOR}>
      {title}
    </ThemeText>
  </View>
);

/** Where letters are so large that the three columns don't fit, a product stands above its dates. */
const useTableStyle = () =>
  useLetterScale() > 1.3
    ? ({
        row: { flexWrap: 'wrap' },
        category: { flexBasis: '100%' },
        date: { flexBasis: 'auto' },
      } as const)
    : {};

/**
 * The rows are keyed by `localizedCategory`, so no two categories may have the same name. The
 * types are listed in the order of the headings, normal under standard and then express; changing
 * one order without the other would put dates under the wrong heading.
 */
function CategoryRow({ localizedCategory, dates }: LastOrderDateCategory) {
  const table = useTableStyle();
  return (
    <View style={[styles.row, table.row]}>
      <ThemeText small color={COLOR} style={[styles.category, table.category]}>
        {localizedCategory}
      </ThemeText>
      {['normal', 'express'].map((type) => {
        // A passed day is crossed out and paler, which a screen reader doesn't tell. The label
        // says it instead, and since it replaces the text it has to repeat the date. Other days
        // need no label and are read as they stand.
        const isPassed = isLastOrderDatePassed(dates, type);
        // A cell is drawn even if the category has no date for this type, so that the other date
        // stays in its own column.
        const date = getLastOrderDate(dates, type);
        return (
          <ThemeText
            key={type}
            small
            center
            crossed={isPassed}
            color={COLOR}
            aria-label={isPassed ? `${date}: ${tr('not_arrive_before_christmas')}` : undefined}
            style={[styles.date, table.date, isPassed && styles.passed]}
          >
            {date}
          </ThemeText>
        );
      })}
    </View>
  );
}

/**
 * The category has 1 part of the width and each date 1.15, together 3.3. Of 330 points left after
 * the gaps and the padding, the category gets 100 and each date 115.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.lightGreen2 },
  close: { alignSelf: 'flex-end', padding: 12 },
  content: { flexGrow: 1, paddingHorizontal: 16 },
  picture: { alignSelf: 'center', marginBottom: 20 },
  subtitle: { marginTop: 8, marginBottom: 20, lineHeight: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, paddingVertical: 4 },
  head: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: COLOR },
  category: { flex: 1 },
  way: { alignItems: 'center', gap: 2 },
  date: { flex: 1.15 },
  missing: { marginTop: 16 },
  passed: { opacity: 0.7 },
});
