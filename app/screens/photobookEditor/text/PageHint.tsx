import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { forFingers } from '../../../common/forFingers';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { getLayoutBaseName } from '../../../design/structure/pages/layoutNames';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import { getTextFrames } from '../../../design/structure/record/frames';
import { tr } from '../../../localisation/tr';
import { setTapToAddCaptionHintDismissed } from '../../../state/global';
import { useSelector } from '../../../state/hooks';
import { PhotobookEditorMode } from '../../../state/photobookEditor';
import type { PhotobookEditor } from '../usePhotobookEditor';

interface HintBubbleProps {
  hintText: string;
  /** It stands below what it points at. */
  arrowBellow?: boolean;
  /** Places it. */
  styleWrapper?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/** A short hint, pointing at what it is about. By ear, that says it itself. */
const HintBubble = ({ hintText, arrowBellow, styleWrapper, onPress }: HintBubbleProps) => (
  <Pressable {...forFingers} onPress={onPress} style={[styles.bubble, styleWrapper]}>
    <View style={styles.pill}>
      <ThemeText center color={colors.white} style={styles.text}>
        {hintText}
      </ThemeText>
    </View>
    <View style={[styles.arrow, arrowBellow ? styles.up : styles.down]} />
  </Pressable>
);

const ARROW = 5;

const countFilledTextFrames = (page: PageRecord) =>
  getTextFrames(page).filter((_frame, index) => page.frameTextMap[index]?.content).length;

const canTakeCaption = (page: PageRecord) =>
  getTextFrames(page).length > 0 &&
  countFilledTextFrames(page) === 0 &&
  !/full|fit/.test(getLayoutBaseName(page.layout));

interface PageHintProps {
  editor: PhotobookEditor;
  page: PageRecord;
  isCover: boolean;
  /** Between the page and what lies above or below it. */
  space: number;
}

/** By so much the tray of the layouts is higher than that of the photos. */
const HIGHER_TRAY = 30;

/** Until somebody has written one: that a title or a caption can be typed. */
export function PageHint({ editor, page, isCover, space }: PageHintProps) {
  const isWanted = useSelector(
    ({ photobookEditor, global }) =>
      photobookEditor.mode === PhotobookEditorMode.DEFAULT &&
      !global.isTapToAddCaptionHintDismissed,
  );
  if (!isWanted || !(isCover || canTakeCaption(page))) return null;
  // Where it needs more than that, it covers the edge of the page.
  const room = Math.max(0, isCover ? space : space - HIGHER_TRAY);
  const place = { minHeight: room, [isCover ? 'top' : 'bottom']: -room };
  return (
    <View style={[styles.hint, isCover && styles.above, place]}>
      <HintBubble
        hintText={tr(isCover ? 'edit_cover.edit_text_hint' : 'edit_cover.edit_bottom_text_hint')}
        arrowBellow={!isCover}
        onPress={() => editor.dispatch(setTapToAddCaptionHintDismissed())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** May be wider than the page. */
  hint: {
    position: 'absolute',
    left: -50,
    right: -50,
    alignItems: 'center',
    zIndex: 1,
    pointerEvents: 'box-none',
  },
  above: { justifyContent: 'flex-end' },
  bubble: { alignSelf: 'center', alignItems: 'center' },
  pill: {
    marginHorizontal: 20,
    borderRadius: 25,
    paddingVertical: 7,
    paddingHorizontal: 16,
    backgroundColor: colors.primaryBlue,
  },
  text: { fontSize: 14 },
  arrow: {
    position: 'absolute',
    width: 0,
    height: 0,
    borderLeftWidth: ARROW / 2,
    borderRightWidth: ARROW / 2,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  up: { top: -ARROW, borderBottomWidth: ARROW, borderBottomColor: colors.primaryBlue },
  down: { bottom: -ARROW, borderTopWidth: ARROW, borderTopColor: colors.primaryBlue },
});
