/*
 * Presents a single poster as a full page of the sheet, with a large picture, a short text, its
 * price and two buttons. The picture and the main button start the same personalising action,
 * while skipping is left to the parent. The buttons stand outside the ScrollView, so they stay in
 * view however long the text gets.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Tooltip } from '../../../../common/banners/Tooltip';
import { namesOf } from '../../../../common/namesOf';
import { TouchableOpacity } from '../../../../common/TouchableOpacity';
import { ThemeButton } from '../../../../common/theme/ThemeButton';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { tr } from '../../../../localisation/tr';
import type { CrossSellItem } from '../../../../state/crossSell';
import { CrossSellPrice } from './CrossSellPrice';
import { usePersonalise } from './usePersonalise';

export function BirthPosterCrossSellCard({
  item,
  onSkip,
}: {
  item: CrossSellItem;
  /**
   * Has to close the sheet; this card holds no visibility of its own.
   */
  onSkip: () => void;
}) {
  // Made once and given to both the picture and the button, so the two can't drift apart.
  const personalise = usePersonalise(item);
  return (
    <>
      <ScrollView contentContainerStyle={styles.page}>
        <ThemeText h6 bold center role="heading" style={styles.heading}>
          {tr('before_you_go')}
        </ThemeText>
        <TouchableOpacity
          role="button"
          accessibilityLabel={tr('card_preview.tap_to_edit')}
          onPress={personalise}
          style={styles.frame}
          testID="birth_poster_crosssell_picture"
        >
          <Image source={{ uri: item.previewUrl }} resizeMode="contain" style={styles.picture} />
        </TouchableOpacity>
        <Tooltip text={tr('card_preview.tap_to_edit')} arrowDirection="up" />
        <ThemeText base bold center {...namesOf('birth_poster_crosssell.title')}>
          {tr('birth_poster_crosssell.title')}
        </ThemeText>
        <ThemeText small center {...namesOf('birth_poster_crosssell.description')}>
          {tr('birth_poster_crosssell.description')}
        </ThemeText>
        <View style={styles.price}>
          <CrossSellPrice item={item} testID="birth_poster_crosssell.price" />
        </View>
      </ScrollView>
      <View style={styles.buttons}>
        <View style={styles.half}>
          <ThemeButton
            secondary
            title={tr('common.skip')}
            onPress={onSkip}
            testID="birth_poster_crosssell_common_skip"
          />
        </View>
        <View style={styles.half}>
          <ThemeButton
            title={tr('view_design_family.personalize')}
            onPress={personalise}
            testID="birth_poster_crosssell_add_to_basket"
          />
        </View>
      </View>
    </>
  );
}

/**
 * The picture takes the height that is left. For this the page has flexGrow, which stretches the
 * content to at least the visible height, and the frame grows from 140 but never shrinks. If 600
 * are visible and the rest needs 400, the frame gets 200; if the rest needs 500, it keeps 140 and
 * the page scrolls. The image is positioned absolutely, so its own size has no influence on the
 * frame.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: 20, paddingBottom: 8, gap: 12 },
  // Beside the cross that closes the sheet.
  heading: { marginHorizontal: 32 },
  // What the words leave.
  frame: { flexGrow: 1, flexShrink: 0, flexBasis: 140 },
  picture: { position: 'absolute', width: '100%', height: '100%' },
  price: { alignItems: 'center' },
  buttons: { flexDirection: 'row', gap: 12, padding: 20, paddingTop: 8 },
  half: { flex: 1 },
});
