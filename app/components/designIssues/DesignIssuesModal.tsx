/*
 * Lists the issues of a design in a sheet at the lower edge of the screen and offers to ignore or
 * fix them. Each summary becomes one row, with an icon chosen by type and rank and a text from
 * describeIssue, which needs the product type from the store to name the right resolution. Both
 * choices go to reportIssueChoice first and then to the owner's callback. The component holds no
 * state: visibility and the list come from the owner, and an empty list draws nothing at all.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors as palette } from '../../common/designSystem/colors';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { ButtonRow } from '../../common/modals/ButtonRow';
import { OverlayModal } from '../../common/modals/OverlayModal';
import { TapCatcher } from '../../common/modals/TapCatcher';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import type { DesignIssueSummary } from '../../design/structure/issues/DesignIssue';
import { DesignIssueRank, DesignIssueType } from '../../design/structure/issues/DesignIssueType';
import { getCount } from '../../design/structure/issues/getDesignIssues';
import { DPI_CANVAS_STANDARD, DPI_STANDARD } from '../../design/structure/record/resolution';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { isCanvasTypeId, type ProductTypeIdLike } from '../../products/productTypePredicates';
import { productTypeIdSelector } from '../../state/designStructureSelectors';
import { useSelector } from '../../state/hooks';
import { PhotoIssueIcon } from '../PhotoIssueIcon';
import { reportIssueChoice } from './reportIssueChoice';

/**
 * Texts for the types that need no values filled in. The types missing here have their own case in
 * describeIssue, so a new type needs either an entry or a case, or its lookup finds no key.
 */
const PLAIN = {
  [DesignIssueType.PLACEHOLDER_TEXT]: 'card_preview.design_issues_modal.placeholder_text',
  [DesignIssueType.TEXT_FRAME_EXCEEDS_PRINT_SAFETY_AREA]:
    'card_preview.design_issues_modal.text_frame_exceeds_print_safety_area',
  [DesignIssueType.TEXT_FRAME_OVERLAPS_ANOTHER_ONE]:
    'card_preview.design_issues_modal.text_frame_overlaps_another_one',
  [DesignIssueType.LAYOUT_NOT_COMPATIBLE]:
    'view_photobook.design_issue_modal.layout_not_compatible',
  [DesignIssueType.REVIEW_CROPPED_AREAS]: 'view_photobook.design_issue_modal.review_cropped_areas',
  [DesignIssueType.UPLOAD_FAILED]: 'card_preview.design_issues_modal.image_upload_failed',
} as const;

/** One line of the list: what is wrong, and how often where the words don't say it. */
function describeIssue(issue: DesignIssueSummary, productTypeId?: ProductTypeIdLike) {
  // Only the summary for missing pages is expected to carry the two page fields. An absent number
  // of missing pages counts as 0.
  const { type, count, photobookEmptyPages: missingCount = 0, photbookPagesCount } = issue;
  switch (type) {
    case DesignIssueType.EMPTY_PHOTO_FRAME:
      return tr('card_preview.design_issues_modal.empty_photo_frame', { count });
    case DesignIssueType.BAD_PHOTO_RESOLUTION:
      // The resolution named in the text depends on the product: canvases have their own standard,
      // and an unknown product type goes through the same test.
      return tr('card_preview.design_issues_modal.bad_photo_resolution', {
        count,
        dpi: isCanvasTypeId(productTypeId) ? DPI_CANVAS_STANDARD : DPI_STANDARD,
      });
    case DesignIssueType.FOUR_PAGES_MULTIPLE:
      // The plural follows the missing pages, not the issue's count: a book of 31 pages with 1
      // missing reads "add 1 more page".
      return trCount('card_preview.design_issues_modal.four_pages_multiple', missingCount, {
        missingCount,
        pagesCount: photbookPagesCount,
      });
    case DesignIssueType.LOW_DPI_IMAGE:
      // This text takes no number, so a count above 1 isn't shown.
      return tr('card_preview.design_issues_modal.low_dpi_image');
    default:
      // A single occurrence stays bare. With a count of 3, sample text reads "Sample text not
      // changed (3)".
      return tr(PLAIN[type]) + (count > 1 ? ` (${count})` : '');
  }
}

/**
 * These two types are drawn with PhotoIssueIcon, which is given the type but not the rank. For the
 * other types the colour of the alert sign tells a high rank from the rest.
 */
const WITH_PICTURE = [DesignIssueType.EMPTY_PHOTO_FRAME, DesignIssueType.BAD_PHOTO_RESOLUTION];

const IssueIcon = ({ type, rank }: DesignIssueSummary) =>
  WITH_PICTURE.includes(type) ? (
    <PhotoIssueIcon type={type} size={26} />
  ) : (
    <MaterialCommunityIcon
      name="alert-circle"
      size={24}
      color={rank === DesignIssueRank.HIGH ? palette.secondary90 : '#F5A623'}
    />
  );

export interface DesignIssuesModalProps {
  designIssues: DesignIssueSummary[];
  visible?: boolean;
  /**
   * Called by the close button and handed to the overlay as well. Neither way is reported as a
   * choice.
   */
  onRequestClose: () => void;
  onDismiss?: () => void;
  animationType?: 'fade';
  onIgnoreButtonPress?: () => void;
  /** With the page of the first issue in the list. */
  onFixButtonPress?: (pageIndex: number) => void;
  /**
   * The three buttons are drawn unless the owner passes false. Hiding one doesn't change what the
   * others do.
   */
  drawIgnoreButton?: boolean;
  drawFixButton?: boolean;
  drawCloseButton?: boolean;
}

/** Says what would print badly before a design goes on. Its owner closes it, after any choice. */
export function DesignIssuesModal({
  designIssues,
  visible = false,
  onRequestClose,
  onDismiss,
  animationType = 'fade',
  onIgnoreButtonPress,
  onFixButtonPress,
  drawIgnoreButton = true,
  drawFixButton = true,
  drawCloseButton = true,
}: DesignIssuesModalProps) {
  const productTypeId = useSelector(productTypeIdSelector);
  // The card's lower padding is the larger of 16 and this inset: an inset of 34 gives 34, an inset
  // of 0 gives 16.
  const { bottom } = useInsets();
  const [first] = designIssues;
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // every render. It also takes the whole overlay away at once, so an owner who wants the closing
  // animation and onDismiss must keep the list filled until the modal is gone.
  if (!first) return null;
  // The title counts occurrences, not rows: one summary with a count of 3 gives "3 issues found".
  const issuesCount = getCount(designIssues);
  const title = trCount('card_preview.found_issues_count', issuesCount, { issuesCount });

  const ignore = () => {
    reportIssueChoice('ignore', designIssues);
    onIgnoreButtonPress?.();
  };
  // The page handed over belongs to the first summary in the list, which need not be the lowest
  // page. With first pages 3, 1 and 2 in that order, the owner gets 3. The order of designIssues
  // therefore decides where the customer lands.
  const fix = () => {
    reportIssueChoice('fix', designIssues);
    onFixButtonPress?.(first.firstPageIndex);
  };

  // Row keys combine index and type, because the same type may occur in more than one summary and
  // the type alone would then repeat.
  return (
    <OverlayModal
      visible={visible}
      animationType={animationType}
      backgroundColor="rgba(0, 0, 0, 0.2)"
      onRequestClose={onRequestClose}
      onDismiss={onDismiss}
    >
      <View style={styles.place}>
        <TapCatcher style={[styles.card, { paddingBottom: Math.max(16, bottom) }]}>
          <View style={styles.header}>
            <ThemeText h5 bold role="heading" style={styles.title}>
              {title}
            </ThemeText>
            {drawCloseButton ? (
              <ThemeButton
                secondary
                noBorder
                shrink
                accessibilityLabel={tr('common.close')}
                onPress={onRequestClose}
                buttonStyle={styles.close}
              >
                <MaterialIcon name="close" size={24} color={colors.fontPrimaryLight2} />
              </ThemeButton>
            ) : null}
          </View>
          <ScrollView style={styles.list}>
            {designIssues.map((issue, index) => (
              <View
                key={`${index} ${issue.type}`}
                style={[styles.issue, index > 0 && styles.ruled]}
              >
                <IssueIcon {...issue} />
                <ThemeText base style={styles.text}>
                  {describeIssue(issue, productTypeId)}
                </ThemeText>
              </View>
            ))}
          </ScrollView>
          <ButtonRow style={styles.buttons}>
            {drawIgnoreButton ? (
              <ThemeButton
                secondary
                title={tr('card_preview.design_issues_modal.ignore')}
                onPress={ignore}
                {...namesOf('card_preview.design_issues_modal.ignore')}
              />
            ) : null}
            {drawFixButton ? (
              <ThemeButton
                title={tr('card_preview.design_issues_modal.fix')}
                onPress={fix}
                {...namesOf('card_preview.design_issues_modal.fix')}
              />
            ) : null}
          </ButtonRow>
        </TapCatcher>
      </View>
    </OverlayModal>
  );
}

/**
 * The card takes at most 80% of the height. The list may shrink but not grow, so a short list
 * keeps the card low, while a long one scrolls between the header and the buttons.
 */
const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'flex-end' },
  card: { maxHeight: '80%', paddingHorizontal: 16, paddingTop: 8, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 48 },
  title: { flex: 1 },
  close: { width: 48, height: 48, marginRight: -12 },
  list: { flexGrow: 0, flexShrink: 1 },
  issue: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  ruled: { borderTopWidth: 1, borderTopColor: colors.greyE6 },
  text: { flex: 1 },
  buttons: { marginTop: 12 },
});
