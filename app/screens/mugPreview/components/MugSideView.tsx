/*
 * Draws the first page of the design onto the picture of a mug, seen from one of three sides. The
 * side decides the picture, the place of the body on it and the part of the page that shows. All
 * sizes follow from the width passed in, and a press anywhere on the picture starts the editing,
 * if that is allowed.
 */
import { memo } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { DesignPageView } from '../../../canvas/page/DesignPageView';
import { colors } from '../../../common/theme/colors';
import { HUNG_PAGE } from '../../../components/preview/HungPage';
import { tr } from '../../../localisation/tr';
import { formatSelector, pagesSelector } from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { getPageOffset, MUG_PICTURE, MugPreviewViewType, previewPositions } from '../mugViews';
import { EditHint } from './EditHint';

const PICTURES = {
  [MugPreviewViewType.HandleLeft]: require('../../../../image/mug/preview_background/handleLeft.png'),
  [MugPreviewViewType.Middle]: require('../../../../image/mug/preview_background/middle.png'),
  [MugPreviewViewType.HandleRight]: require('../../../../image/mug/preview_background/handleRight.png'),
};

interface MugSideViewProps {
  type: MugPreviewViewType;
  /** Of the screen, and so of the picture. */
  width: number;
  isEditable: boolean;
  isEditButtonHidden: boolean;
  onPressEdit: () => void;
}

/** The design on one side of a mug. */
export const MugSideView = memo(
  ({ type, width, isEditable, isEditButtonHidden, onPressEdit }: MugSideViewProps) => {
    // The store may have no page, and then nothing is drawn. That check has to follow the
    // selectors, as hooks may not be skipped between renders.
    const page = useSelector((state) => pagesSelector(state)[0]);
    const productTypeId = useSelector(
      (state) => formatSelector(state)?.formatObject?.product_type_id,
    );
    if (!page) return null;

    // At a width of 185 the scale is 0.5, so the body of HandleRight is at left 24.5 and top 24.5,
    // and measures 109 by 122.5.
    const scale = width / MUG_PICTURE.width;
    const at = previewPositions[type];
    const body = { width: at.width * scale, height: at.height * scale };
    // The height rules and the width follows from the page's proportions. A visible part of 200 by
    // 100 becomes 490 by 245 at full scale, and HandleRight moves it by 218 - 490 = -272, so that
    // its right end shows in the body.
    const pageWidth = (body.height * page.format.visible_width) / page.format.visible_height;
    const picture = { width, height: MUG_PICTURE.height * scale };
    return (
      <Pressable
        role="button"
        aria-label={tr('card_preview.tap_to_edit')}
        disabled={!isEditable}
        onPress={onPressEdit}
        style={picture}
      >
        <Image source={PICTURES[type]} style={picture} />
        <View
          testID={`mug_side.${type}`}
          style={[styles.body, body, { left: at.left * scale, top: at.top * scale }]}
        >
          <View style={{ width: pageWidth, left: getPageOffset(type, pageWidth, body.width) }}>
            <DesignPageView
              {...HUNG_PAGE}
              nativeID="designEditorPage"
              productTypeId={productTypeId}
              pageData={page}
              width={pageWidth}
              height={body.height}
            />
          </View>
        </View>
        <Image source={PICTURES[type]} style={[picture, styles.light]} />
        {!isEditButtonHidden && <EditHint bottom={15} />}
      </Pressable>
    );
  },
);

/**
 * The body clips the wider page and lets touches through to the Pressable. The light lies over
 * both as a faint second copy of the picture.
 */
const styles = StyleSheet.create({
  body: {
    position: 'absolute',
    overflow: 'hidden',
    borderRadius: 5,
    opacity: 0.95,
    pointerEvents: 'none',
    backgroundColor: colors.white,
  },
  light: { position: 'absolute', opacity: 0.1 },
});
