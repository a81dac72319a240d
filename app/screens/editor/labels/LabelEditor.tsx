/*
 * Sets up the shared EditorScreen for labels: one vertical list of numbered pages, a text tray and
 * a delete tray, and a text form that opens over them. The deletion mode in the store switches the
 * screen over: each page gets a checkbox, and the header trades its add button for a title and a
 * cancel button. Taps on the pages change the selection in the store, which DeleteStickersBar
 * counts and deletes. Whether the text form is open is the only state kept here.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import type { ScreenProps } from '../../../navigation/ScreenProps';
import { ProductType } from '../../../products/ProductType';
import { setPageSelected } from '../../../services/design/editing/setPageSelected';
import { styleLabels } from '../../../services/design/labelThunks';
import * as editor from '../../../state/editor';
import { BottomTrayItemKey, EditorMode } from '../../../state/editor';
import { isDeletingPagesSelector, selectedPagesSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';
import type { EditorAdditions } from '../EditorContext';
import { EditorScreen } from '../EditorScreen';
import { EditorTitleText } from '../header/EditorTitle';
import type { BottomTrayEntry } from '../trays/BottomTrayEntry';
import { TextTray } from '../trays/TextTray';
import { AddressLabelTextEditor } from './AddressLabelTextEditor';
import { DeleteStickersBar } from './DeleteStickersBar';
import { AddLabelButton } from './LabelButtons';

interface LabelPageWrapperProps {
  pageIndex: number;
  children: ReactNode;
}

function LabelPageWrapper({ pageIndex, children }: LabelPageWrapperProps) {
  const dispatch = useDispatch();
  const isDeleting = useSelector(isDeletingPagesSelector);
  // Each page gets its own yes or no, so going from [0, 2] to [0, 2, 3] gives a new value to page
  // 3 alone.
  const isSelected = useSelector((state) => selectedPagesSelector(state).includes(pageIndex));
  // The state and the test names count from 0, people from 1: page 0 is shown and read out as 1.
  const number = pageIndex + 1;
  return (
    <View>
      {children}
      <ThemeText center size={16} style={styles.number}>
        {number}
      </ThemeText>
      {isDeleting && (
        <Pressable
          role="checkbox"
          aria-checked={isSelected}
          {...namesOf(`labelEditor.page.${pageIndex}`, String(number))}
          onPress={() => dispatch(setPageSelected(pageIndex, !isSelected))}
          style={[styles.cover, isSelected && styles.selected]}
        >
          <MaterialIcon
            name={isSelected ? 'check-circle' : 'radio-button-unchecked'}
            size={28}
            color={isSelected ? colors.primary : colors.grey7D}
          />
        </Pressable>
      )}
    </View>
  );
}

/**
 * Made once, outside the component. A wrapper created during drawing would be a new component type
 * each time, and React would mount every page again.
 */
const oneBelowTheOther = {
  verticalScroll: true,
  followsNewPages: true,
  pageWrapper: LabelPageWrapper,
};

/**
 * Choosing the delete entry brings up DeleteStickersBar, which empties the selection as it mounts.
 */
const trays: BottomTrayEntry[] = [
  {
    key: BottomTrayItemKey.TEXT,
    translationKey: 'common_format_text',
    iconName: 'title',
    isAvailable: () => true,
    view: TextTray,
  },
  {
    key: BottomTrayItemKey.DELETE,
    translationKey: 'common.delete',
    iconName: 'delete',
    isAvailable: () => true,
    view: DeleteStickersBar,
  },
];

/**
 * Ends the deletion by setting the mode and the tray in one dispatch, so there is no moment with
 * one changed and the other not. The chosen pages are not touched here, as the bar empties them
 * when it next mounts.
 */
function CancelDeleteButton() {
  const dispatch = useDispatch();
  return (
    <NavBarButton
      title={tr('common.cancel')}
      onPress={() =>
        dispatch(editor.setPartialState({ mode: EditorMode.DEFAULT, bottomTrayItem: undefined }))
      }
      testID="labelEditor.cancel"
    />
  );
}

/** Address labels and place cards: all of them below each other, in one look. */
export default function LabelEditor({ route }: ScreenProps<'LabelEditor'>) {
  const dispatch = useDispatch();
  const [isTyping, setIsTyping] = useState(false);
  const isDeleting = useSelector(isDeletingPagesSelector);
  // The route params are spread last, so a product type given there wins and the sticker type is
  // only the default. The memo keeps the object the same until the params change.
  const params = useMemo(
    () => ({ editedDesignType: ProductType.AddressLabelSticker, ...route.params }),
    [route.params],
  );
  // React keeps setIsTyping the same between drawings, so dispatch is the only dependency to list.
  const additions = useMemo<EditorAdditions>(
    () => ({
      trays,
      allowEmptyBottomTrayView: true,
      // Takes nothing from the press: the form finds its label by the current page in the store.
      onTextFramePress: () => setIsTyping(true),
      styleTexts: (change) => dispatch(styleLabels(change)),
    }),
    [dispatch],
  );

  // Outside deletion the header leaves out left and right, so what stands there is up to
  // EditorScreen. While deleting, right is set to null on purpose and left holds the way back.
  return (
    <>
      <EditorScreen
        params={params}
        testID="labelEditor"
        pageList={oneBelowTheOther}
        additions={additions}
        header={
          isDeleting
            ? {
                title: <EditorTitleText textKey="common_select_stickers" />,
                left: <CancelDeleteButton />,
                right: null,
              }
            : { title: <AddLabelButton type="primary" testID="labelEditor.addLabelButton" /> }
        }
      />
      <AddressLabelTextEditor isVisible={isTyping} onModalHide={() => setIsTyping(false)} />
    </>
  );
}

/**
 * The number lies outside the layout and adds no height to the page. Its top edge starts at the
 * middle, and the margin of -10 lifts it by half of a line about 20 high.
 */
const styles = StyleSheet.create({
  number: { position: 'absolute', top: '50%', left: 0, width: 30, marginTop: -10 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: 4,
  },
  selected: { backgroundColor: 'rgba(252, 95, 93, 0.08)' },
});
