/*
 * Asks for a photo book's title, which can also be skipped. Without a begun book the title goes on
 * to the photo selection as a route parameter; with one it is written to the cover in the store
 * before the book is shown. Both the next button and the skip button end in `goOn`, skip with an
 * empty title.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import {
  Keyboard,
  Platform,
  ScrollView,
  StyleSheet,
  type TextInputInstance,
  View,
} from 'react-native';
import { NavBarButton } from '../../common/header/NavBarButton';
import { TextInputWithClear } from '../../common/inputs/TextInputWithClear';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { useKeyboardHeight } from '../../common/useKeyboardHeight';
import { useScreenFrame } from '../../components/useScreenFrame';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { resetNavigationAction } from '../../navigation/actions';
import { getRootRouteName, NavigationService } from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import {
  addTitleForCover,
  MAX_TITLE_LENGTH_SINGLE,
} from '../../services/photobook/addTitleForCover';
import { useDispatch, useStore } from '../../state/hooks';

const SPACE_BELOW = 20;

export default function SelectBookTitle({ navigation, route }: ScreenProps<'SelectBookTitle'>) {
  // `isBookBegun` only steers this screen and is kept out of the parameters handed to the next
  // one.
  const { isBookBegun, ...params } = route.params;
  const dispatch = useDispatch();
  const { getState } = useStore();
  const { bottom } = useInsets();
  const keyboardHeight = useKeyboardHeight();
  const input = useRef<TextInputInstance>(null);
  // Read from the store once, on the first render: the first text of the first page, or '' when
  // the design has no pages or no text yet. Later changes in the store don't overwrite what is
  // being typed.
  const [title, setTitle] = useState(
    () => getState().designStructure.pages[0]?.frameTextMap?.[0]?.content ?? '',
  );

  /** The title comes after the photos, or before them. */
  const getNextRouteName = () => (isBookBegun ? 'ViewPhotobook' : 'SelectPhotos');
  const goOn = (bookTitle: string) => {
    Keyboard.dismiss();
    if (getNextRouteName() === 'SelectPhotos') {
      navigation.navigate('SelectPhotos', { ...params, bookTitle });
      logFacebookEvents(['select_photos_start']);
      return;
    }
    // Skipping passes '', so the cover is left as it is.
    if (bookTitle) dispatch(addTitleForCover(bookTitle));
    // The reset comes first, so that the navigation to the book works on the stack it leaves.
    NavigationService.dispatch(resetNavigationAction(getRootRouteName() ?? [], null, true));
    NavigationService.navigate('ViewPhotobook', params);
  };
  const latestGoOn = useLatest(goOn);
  // Made once, because a new debounced function on each render would know nothing of an earlier
  // press. The ref lets this one function still call the latest `goOn`, with its current
  // parameters.
  const skip = useMemo(() => debounceTwoSeconds(() => latestGoOn.current('')), []);
  // The keyboard's submit key lands here too, where the button's disabled state doesn't help, so
  // an empty title is stopped again. A title of blanks alone does pass.
  const next = () => title && goOn(title);

  useScreenFrame({
    title: tr('select_book_title.title'),
    right: <NavBarButton isRight title={tr('common.skip')} onPress={skip} testID="SkipTitle" />,
    tabBar: 'hidden',
  });
  // `useCallback` keeps the effect the same between renders. Without it the effect would run again
  // after each typed letter and take the focus back.
  useFocusEffect(useCallback(() => input.current?.focus(), []));

  // Only iOS adds room for the keyboard. The larger of keyboard and inset counts, not their sum: a
  // keyboard of 300 over an inset of 34 gives 20 + 300 = 320, and a closed one gives 20 + 34 = 54.
  const covered = Platform.OS === 'ios' ? keyboardHeight : 0;
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        { paddingBottom: SPACE_BELOW + Math.max(covered, bottom) },
      ]}
    >
      <View>
        <ThemeText h6 center role="heading" style={styles.heading}>
          {tr('select_book_title.desc')}
        </ThemeText>
        <TextInputWithClear
          getRef={(created) => {
            // Keeps the inner text input, which the focus effect needs.
            input.current = created;
          }}
          value={title}
          onChangeText={setTitle}
          onSubmitEditing={next}
          returnKeyType="next"
          autoCapitalize="sentences"
          autoCorrect={false}
          maxLength={MAX_TITLE_LENGTH_SINGLE}
          testID="bookTitle"
          accessibilityLabel={tr('select_book_title.title')}
        />
        <ThemeText small center style={styles.hint}>
          {tr('select_book_title.desc2')}
        </ThemeText>
      </View>
      <View>
        <ThemeButton
          title={tr('common.next')}
          disabled={!title}
          onPress={next}
          testID="SelectTitle"
        />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { flexGrow: 1, justifyContent: 'space-between', gap: 24, padding: 20, paddingTop: 32 },
  heading: { marginBottom: 20 },
  hint: { marginTop: 12 },
});
