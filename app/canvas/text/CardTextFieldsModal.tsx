/*
 * Gathers the texts of all pages of a card into one sheet, where they can be edited together. The
 * texts are copied into local state when the component mounts, edits change only that copy, and
 * Apply hands the whole copy to `onApply` before closing. Cancelling closes without handing
 * anything over. Page and field indexes joined as `page_field` identify an input everywhere: in
 * the focus order, in the map of handles and in the test IDs.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { FormTextInput, type FormTextInputHandle } from '../../common/inputs/FormTextInput';
import { KeyboardAwareScrollContainer } from '../../common/inputs/KeyboardAwareScrollContainer';
import { Modal } from '../../common/modals/Modal';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { CardPageIcon } from '../../components/pages/CardPageIcon';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { replaceAt } from '../../design/structure/record/records';
import { tr } from '../../localisation/tr';
import { TextModalHeader } from './TextModalHeader';

/** The texts of one page, in the order of its text frames. */
export interface CardPageTextFields {
  /**
   * Missing for a card of one page, which then gets no heading.
   */
  name?: string;
  /**
   * A disabled entry holds a notice instead of a text of the card, so whoever receives the list
   * must not write its value back.
   */
  fields: { value?: string; disabled: boolean }[];
}

export interface CardTextFieldsModalProps {
  visible?: boolean;
  /**
   * Read for the texts on mount only, but on each render for the icons' format and orientation.
   */
  designStructure: Pick<DesignStructure, 'pages' | 'orientationId'>;
  onRequestClose: () => void;
  /** Gets the list in the form that `setTextFields` takes. */
  onApply?: (pages: CardPageTextFields[]) => void;
}

/**
 * The order is that of the pages, as the index of a page picks its name.
 */
export const FOLDED_CARD = [
  'card_editor.front_page',
  'card_editor.inside_page_1',
  'card_editor.inside_page_2',
  'card_editor.back_page',
] as const;

/**
 * Two pages are a front and a back, so index 1 skips the inside names. With three pages, index 1
 * is the first inside page. Beyond the fourth page there is no name, and `key` is passed on as
 * `undefined`.
 */
function getPageName(page: number, pages: number) {
  if (pages === 1) return undefined;
  const key = pages === 2 && page === 1 ? 'card_editor.back_page' : FOLDED_CARD[page];
  return key && tr(key);
}

/**
 * Each page yields an entry, even one without texts, so that positions in the list match those of
 * the pages. Such a page gets a single disabled field with the notice.
 */
const readTextFields = ({ pages }: Pick<DesignStructure, 'pages'>): CardPageTextFields[] =>
  (pages ?? []).map((page, index) => ({
    name: getPageName(index, pages.length),
    fields: page?.frameTextMap?.length
      ? page.frameTextMap.map(({ content }) => ({ value: content, disabled: false }))
      : [{ value: tr('card_editor.not_editable'), disabled: true }],
  }));

/** So that the pressed button is seen to answer. */
const CLOSING_DELAY = 50;

/** All texts of a card in one form, for a start. */
export function CardTextFieldsModal({
  visible = false,
  designStructure,
  onRequestClose,
  onApply,
}: CardTextFieldsModalProps) {
  // The sheet leaves a third of the window free above it and fills at least the rest: at a height
  // of 900 it starts at 297 and is 603 or more tall.
  const { height } = useWindowDimensions();
  const { bottom } = useInsets();
  // The initialiser runs once, so a later change of `designStructure` doesn't reach the fields. To
  // load other texts, the component has to be mounted anew.
  const [pageTextFields, setPageTextFields] = useState(() => readTextFields(designStructure));
  // Kept in a ref because registering a handle must not cause another render.
  const inputs = useRef(new Map<string, FormTextInputHandle>());

  // A design without pages has no form. The return stands after the hooks, whose order must not
  // vary between renders.
  if (pageTextFields.length === 0) return <View />;
  // The first page's format sets the shape of all page icons. A missing or zero height counts as 1
  // there, which avoids a division by zero.
  const format = designStructure.pages[0]?.format;
  const close = () => {
    setTimeout(onRequestClose, CLOSING_DELAY);
  };
  // The list goes out at once and only the closing waits, so the owner has the texts before it is
  // asked to close. It gets all fields, changed or not.
  const apply = () => {
    onApply?.(pageTextFields);
    close();
  };

  // The updater form builds on the latest state, so two changes before the next render don't undo
  // each other. The clear button comes through here as well, with an empty text.
  const change = (page: number, field: number, value: string) =>
    setPageTextFields((pages) => {
      const old = pages[page] as CardPageTextFields;
      // Only editable fields call `change`, so setting `disabled` to false never unlocks a notice.
      const fields = replaceAt(old.fields, field, { value, disabled: false });
      return replaceAt(pages, page, { ...old, fields });
    });

  // Lists the editable fields in reading order. For pages with two fields, a notice and one field
  // it is `0_0`, `0_1`, `2_0`, so the focus passes over the notice.
  const names = pageTextFields.flatMap(({ fields }, page) =>
    fields.flatMap(({ disabled }, field) => (disabled ? [] : [`${page}_${field}`])),
  );
  // After the last field no name follows, the lookup finds no handle, and the focus stays where it
  // is.
  const focusAfter = (name: string) =>
    inputs.current.get(names[names.indexOf(name) + 1] ?? '')?.input?.focus();

  // The system's own request to close takes the same delayed path as the cancel button.
  return (
    <Modal visible={visible} transparent animationType="slide" onRequestClose={close}>
      <View style={[StyleSheet.absoluteFill, styles.backdrop]} />
      <KeyboardAwareScrollContainer bounces={false} keyboardShouldPersistTaps="handled">
        <View
          style={[
            styles.form,
            { marginTop: height * 0.33, minHeight: height * 0.67, paddingBottom: bottom + 12 },
          ]}
        >
          <TextModalHeader
            testID="cardTextFields"
            onCancelButtonPress={close}
            onApplyButtonPress={apply}
          />
          <View style={styles.content}>
            <View style={styles.intro}>
              <ThemeText h6 bold role="heading">
                {tr('card_editor.text_fields_modal.title')}
              </ThemeText>
              <ThemeText small color={colors.fontPrimaryLight3}>
                {tr('card_editor.text_fields_modal.description')}
              </ThemeText>
            </View>
            {pageTextFields.map(({ name, fields }, page) => (
              <View key={`page ${page}`}>
                {name && (
                  <View style={styles.heading} testID={name}>
                    <CardPageIcon
                      pageIndex={page}
                      pagesCount={pageTextFields.length}
                      orientationId={designStructure.orientationId}
                      formatAspectRatio={
                        (format?.visible_width ?? 0) / (format?.visible_height || 1)
                      }
                    />
                    <ThemeText bold>{name}</ThemeText>
                  </View>
                )}
                {fields.map(({ value, disabled }, field) => {
                  // Has to be built just as in `names`, or `focusAfter` won't find the input.
                  const place = `${page}_${field}`;
                  return disabled ? (
                    <View key={place} style={styles.disabled} testID={`disabled_field_${place}`}>
                      <ThemeText small center color={colors.fontPrimaryLight3}>
                        {value}
                      </ThemeText>
                    </View>
                  ) : (
                    <FormTextInput
                      key={place}
                      ref={(input) => {
                        // React calls an inline ref with null and then with the handle again on
                        // each render. Skipping null leaves the known handle in place.
                        if (input) inputs.current.set(place, input);
                      }}
                      multiline
                      autoCapitalize="sentences"
                      value={value ?? ''}
                      onChangeText={(text) => change(page, field, text)}
                      onSubmitEditing={() => focusAfter(place)}
                      testID={`card_input_field_${place}`}
                      accessibilityLabel={[name, `${tr('card_editor.edit_text')} ${field + 1}`]
                        .filter(Boolean)
                        .join(', ')}
                    >
                      <Pressable
                        role="button"
                        // It goes with the focus, and would take a press of Tab with it.
                        tabIndex={-1}
                        accessibilityLabel={tr('card_editor.text_editor.clear')}
                        hitSlop={10}
                        onPress={() => change(page, field, '')}
                        style={styles.clear}
                      >
                        <MaterialIcon name="cancel" size={20} color={colors.fontPrimaryLight4} />
                      </Pressable>
                    </FormTextInput>
                  );
                })}
              </View>
            ))}
          </View>
        </View>
      </KeyboardAwareScrollContainer>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: colors.modalBackdropColor, opacity: 0.7 },
  form: {
    backgroundColor: colors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  content: { paddingHorizontal: 16, gap: 20 },
  intro: { gap: 6, paddingTop: 4 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
  disabled: {
    padding: 14,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.border,
  },
  clear: { position: 'absolute', right: -24, bottom: 4 },
});
