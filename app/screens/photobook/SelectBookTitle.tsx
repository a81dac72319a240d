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
import { tr } from '../../localisation/tr';
import { resetNavigationAction } from '../../navigation/actions';
import {
  getPrevRouteName,
  getRootRouteName,
  NavigationService,
} from '../../navigation/NavigationService';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import {
  addTitleForCover,
  MAX_TITLE_LENGTH_SINGLE,
} from '../../services/photobook/addTitleForCover';
import { useDispatch, useStore } from '../../state/hooks';

const PICKERS = [
  'SelectPhotos',
  'SelectInstagramPhotosItems',
  'SelectFacebookPhotosItems',
  'SelectGooglePhotosItems',
];

/** The title comes after the photos, or before them. */
const getNextRouteName = () =>
  PICKERS.includes(getPrevRouteName()) ? 'ViewPhotobook' : 'SelectPhotos';

const SPACE_BELOW = 20;

export default function SelectBookTitle({ navigation, route }: ScreenProps<'SelectBookTitle'>) {
  const { params } = route;
  const dispatch = useDispatch();
  const { getState } = useStore();
  const { bottom } = useInsets();
  const keyboardHeight = useKeyboardHeight();
  const input = useRef<TextInputInstance>(null);
  const [title, setTitle] = useState(
    () => getState().designStructure.pages[0]?.frameTextMap?.[0]?.content ?? '',
  );

  const skip = useMemo(
    () =>
      debounceTwoSeconds(() => {
        const untitled = { ...params, bookTitle: '' };
        if (getNextRouteName() === 'ViewPhotobook') navigation.navigate('ViewPhotobook', untitled);
        else navigation.navigate('SelectPhotos', untitled);
      }),
    [navigation, params],
  );
  useScreenFrame({
    title: tr('select_book_title.title'),
    right: <NavBarButton isRight title={tr('common.skip')} onPress={skip} testID="SkipTitle" />,
    tabBar: 'hidden',
  });
  useFocusEffect(useCallback(() => input.current?.focus(), []));

  function goOn() {
    if (!title) return;
    Keyboard.dismiss();
    const { shouldBeginCheckout, additionalDesignStructureOptions, editedDesignType } =
      params ?? {};
    if (getNextRouteName() === 'ViewPhotobook') {
      dispatch(addTitleForCover(title));
      NavigationService.dispatch(resetNavigationAction(getRootRouteName() ?? [], null, true));
      NavigationService.navigate('ViewPhotobook', {
        shouldBeginCheckout,
        additionalDesignStructureOptions,
        editedDesignType,
      });
      return;
    }
    navigation.navigate('SelectPhotos', {
      isCreateNewPb: false,
      ...params,
      shouldBeginCheckout,
      additionalDesignStructureOptions,
      bookTitle: title,
    });
    logFacebookEvents(['select_photos_start']);
  }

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
            input.current = created;
          }}
          value={title}
          onChangeText={setTitle}
          onSubmitEditing={goOn}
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
          onPress={goOn}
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
