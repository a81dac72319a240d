/*
 * Shows an option's description in a bottom sheet, followed by installation help for the product
 * it belongs to. The help comes from the product's supporting materials, which are reduced to a
 * video id and a PDF address. Each part appears only if its data is there, and both kinds of help
 * open outside the sheet through the platform's links. The sheet is controlled: the caller holds
 * the visibility and changes it in onClose.
 */
import { Image, ScrollView, StyleSheet } from 'react-native';
import { Button } from '../../common/designSystem/Button';
import { NavBarButton } from '../../common/header/NavBarButton';
import { HtmlText } from '../../common/html/HtmlText';
import { MaterialCommunityIcon } from '../../common/icons/MaterialCommunityIcon';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { BottomSheet } from '../../common/modals/BottomSheet';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { links } from '../../platform/links';
import type { AbstractProductItem, SelectorOption } from '../../products/AbstractProduct';
import { readInstructions, type SupportingMaterial } from './readInstructions';

export interface OptionInstructionsModalProps {
  /**
   * Supplies the title and the description, which is rendered as HTML.
   */
  item: SelectorOption;
  /**
   * Used only for its supporting materials.
   */
  product: AbstractProductItem;
  isVisible: boolean;
  /**
   * Called by the back button as well as by the sheet itself, so it should do no more than hide
   * the sheet.
   */
  onClose: () => void;
}

/**
 * A link that fails to open is ignored without a message; without the catch it would be an
 * unhandled rejection.
 */
const open = (url: string) => links.open(url).catch(() => {});

/** More about an option, and how the product is put up. */
export function OptionInstructionsModal({
  item: { name, description },
  product,
  isVisible,
  onClose,
}: OptionInstructionsModalProps) {
  // The cast checks nothing at run time; it only tells the compiler which shape to expect. The
  // heading below needs just one of the two results, so a PDF alone gets it too.
  const { videoId, pdfUrl } = readInstructions(product.supportingMaterials as SupportingMaterial[]);
  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={onClose}
      title={name}
      left={
        <NavBarButton
          accessibilityLabel={tr('common.back')}
          onPress={onClose}
          iconMaterial={
            <MaterialIcon name="arrow-back" size={24} color={colors.fontPrimaryLight2} />
          }
        />
      }
    >
      <ScrollView contentContainerStyle={styles.content}>
        {description ? <HtmlText small html={description} /> : null}
        {videoId || pdfUrl ? (
          <ThemeText base bold role="heading">
            {tr('how_to_install_it')}
          </ThemeText>
        ) : null}
        {videoId ? (
          <TouchableOpacity
            role="link"
            accessibilityLabel={tr('how_to_install_it')}
            onPress={() => open(`https://www.youtube.com/watch?v=${videoId}`)}
            style={styles.video}
          >
            <Image
              source={{ uri: `https://i.ytimg.com/vi/${videoId}/hqdefault.jpg` }}
              style={StyleSheet.absoluteFill}
            />
            <MaterialCommunityIcon name="play-circle" size={64} color={colors.white} />
          </TouchableOpacity>
        ) : null}
        {pdfUrl ? (
          <Button
            type="primary"
            size="large"
            title={tr('download_instructions')}
            leftIcon="download"
            leftIconSize={20}
            onPress={() => open(pdfUrl)}
          />
        ) : null}
      </ScrollView>
    </BottomSheet>
  );
}

/**
 * The thumbnail fills the video area absolutely, so it takes no part in the centring and the play
 * icon, drawn after it, lies on top in the middle. The black background shows wherever the picture
 * isn't there yet.
 */
const styles = StyleSheet.create({
  content: { gap: 16, padding: 20 },
  video: {
    height: 220,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.black,
  },
});
