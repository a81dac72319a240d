/*
 * Draws the buttons that add and delete labels, used in the header of the label editor and of its
 * text form. Both share one icon button and dispatch their own action, so a caller passes no
 * handler. Delete is not told which label to remove: it works on the current page.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon, type MaterialIconName } from '../../../common/icons/MaterialIcon';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { tr } from '../../../localisation/tr';
import { ProductType } from '../../../products/ProductType';
import { addLabel, deleteCurrentPage } from '../../../services/design/labelThunks';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { editedProductTypeSelector } from '../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../state/hooks';

interface LabelButtonProps {
  icon: MaterialIconName;
  /** Below the icon; some languages have none. */
  caption: string;
  /**
   * What a screen reader says. It has to hold words even where the caption is empty.
   */
  name: string;
  color?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

/**
 * An empty caption draws no text element, only the icon. A color left undefined falls back to the
 * default here, and AddLabelButton relies on that when it has no type.
 */
const LabelButton = ({
  icon,
  caption,
  name,
  color = colors.fontPrimaryLight3,
  disabled,
  onPress,
  testID,
}: LabelButtonProps) => (
  <Pressable
    role="button"
    accessibilityLabel={name}
    {...namesOf(testID, name)}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  >
    <MaterialIcon name={icon} size={24} color={color} />
    {caption ? <ThemeText style={styles.caption}>{caption}</ThemeText> : null}
  </Pressable>
);

interface AddLabelButtonProps {
  type?: 'primary';
  testID?: string;
}

export function AddLabelButton({ type, testID }: AddLabelButtonProps) {
  const dispatch = useDispatch();
  // Chooses between the sticker and the card wording. The caption may come out empty, but the name
  // may not: an empty sticker text falls back to the card text.
  const isSticker = useSelector(
    (state) => editedProductTypeSelector(state) === ProductType.AddressLabelSticker,
  );
  const isEmpty = useSelector((state) => pagesCountSelector(state) === 0);
  return (
    <LabelButton
      icon="add-circle"
      caption={tr(isSticker ? 'common_add_sticker' : 'common_add_card')}
      name={(isSticker && tr('common_add_sticker')) || tr('common_add_card')}
      color={type && colors.primary}
      // There is none left to make it from.
      disabled={isEmpty}
      onPress={() => dispatch(addLabel())}
      testID={testID}
    />
  );
}

/**
 * Neither button touches the fields of the form. The list there follows the pages in the store and
 * scrolls by itself when their number grows.
 */
export function LabelTextEditorTitle() {
  const dispatch = useDispatch();
  return (
    <View style={styles.row}>
      <AddLabelButton testID="address_label_text_editor.add" />
      <LabelButton
        icon="delete"
        caption={tr('common.delete')}
        name={tr('common.delete')}
        onPress={() => dispatch(deleteCurrentPage())}
        testID="address_label_text_editor.delete"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
  caption: { fontSize: 10 },
});
