/*
 * Edits the names of the family members for a calendar, one text field per name. NamesForm copies
 * the names from the store when it mounts, and a field hands its text to that copy when editing
 * ends. Done writes the copy back and leaves the mode. The button is hidden during typing, because
 * the copy does not yet contain the text of the open field.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderTitle, ScreenHeader } from '../../../../common/header/ScreenHeader';
import { KeyboardAwareScrollContainer } from '../../../../common/inputs/KeyboardAwareScrollContainer';
import { TextInputWithClear } from '../../../../common/inputs/TextInputWithClear';
import { Modal } from '../../../../common/modals/Modal';
import { namesOf } from '../../../../common/namesOf';
import { BottomButtonBar } from '../../../../common/theme/BottomButtonBar';
import { colors } from '../../../../common/theme/colors';
import { removeEmojis } from '../../../../design/structure/pages/removeEmojis';
import { replaceAt } from '../../../../design/structure/record/records';
import { tr } from '../../../../localisation/tr';
import { applyFamilyMemberNames } from '../../../../services/design/calendarThunks';
import { familyMemberNamesSelector } from '../../../../state/designStructureSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';
import { useEditor } from '../../EditorContext';

/**
 * Given to the fields as their limit; the names that come from the store are not shortened to it
 * here.
 */
const MAX_NAME_LENGTH = 26;

/** Whose columns a family planner has. The way back does nothing: "Done" leads out. */
export default function FamilyMembersModal({ isOpen }: { isOpen: boolean }) {
  return (
    <Modal visible={isOpen} animationType="slide" onRequestClose={() => {}}>
      <NamesForm />
    </Modal>
  );
}

/**
 * A component of its own, so that its state belongs to the content of the Modal and not to the
 * outer component that receives isOpen.
 */
function NamesForm() {
  const dispatch = useDispatch();
  const { resetMode } = useEditor();
  const initial = useSelector(familyMemberNamesSelector);
  // A missing name becomes an empty text, so its field still appears and positions are kept: null
  // and " Anna " become "" and "Anna". The copy is made once, so later changes in the store do not
  // overwrite what was entered.
  const [names, setNames] = useState(() => initial.map((name) => name?.trim() ?? ''));
  const [isTyping, setIsTyping] = useState(false);
  // Holds the delayed end of typing, which the next field's focus can still call off.
  const blurTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A blur shortly before leaving would otherwise set state after unmounting.
  useEffect(() => () => clearTimeout(blurTimer.current), []);

  // The position serves as key because names are replaced in place and not sorted, added or
  // removed here. The update starts from the names before it and not from those of the render, so
  // two fields that finish in quick succession do not undo each other.
  return (
    <View style={styles.page}>
      <ScreenHeader
        title={
          <View {...namesOf('calendar_editor.family_members')}>
            <HeaderTitle>{tr('calendar_editor.family_members')}</HeaderTitle>
          </View>
        }
      />
      <KeyboardAwareScrollContainer
        bounces={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        {names.map((name, index) => (
          <TextInputWithClear
            key={index}
            value={name}
            autoCapitalize="sentences"
            maxLength={MAX_NAME_LENGTH}
            stripEmojis
            clearIconColor={colors.grey89}
            {...namesOf(
              `calendar_editor.family_members_item[${index}]`,
              `${tr('calendar_editor.family_members')} ${index + 1}`,
            )}
            onFocus={() => {
              // Moving to another field blurs the first one and starts its timer. If that ran on,
              // the button would appear after 50 ms in the middle of typing.
              clearTimeout(blurTimer.current);
              setIsTyping(true);
            }}
            onBlur={() => {
              // From one name to the next the button does not flicker.
              blurTimer.current = setTimeout(() => setIsTyping(false), 50);
            }}
            onEndEditing={({ nativeEvent }) =>
              setNames((before) => replaceAt(before, index, removeEmojis(nativeEvent.text)))
            }
          />
        ))}
      </KeyboardAwareScrollContainer>
      {!isTyping && (
        <BottomButtonBar
          title={tr('common.done')}
          onPress={() => {
            // Position decides whose name it is, so the full list is passed on, with empty texts
            // for names left blank.
            dispatch(applyFamilyMemberNames(names));
            resetMode();
          }}
          testID="calendar_editor.family_members_done"
        />
      )}
    </View>
  );
}

/**
 * The fields are spaced by the gap of the scroll content and need no margins.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { padding: 20, gap: 10 },
});
