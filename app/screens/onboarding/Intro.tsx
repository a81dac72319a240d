import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../common/designSystem/Button';
import { IconButton } from '../../common/designSystem/IconButton';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import type { ScreenProps } from '../../navigation/ScreenProps';
import { localPush } from '../../platform/localPush';
import { currentUser } from '../../services/login/currentUser';
import { identifyMarketingCustomer } from '../../services/marketing/marketing';
import { useDispatch } from '../../state/hooks';
import { finishIntro, trackIntro } from './finishIntro';
import { IntroSlider, LAST_SLIDE } from './IntroSlider';

export function Intro({ navigation }: ScreenProps<'Intro'>) {
  const dispatch = useDispatch();
  const [index, setIndex] = useState(0);
  const { top, bottom } = useInsets();
  const isLast = index === LAST_SLIDE;

  useEffect(() => {
    identifyMarketingCustomer(currentUser());
  }, []);

  function show(slide: number) {
    trackIntro({ view: slide });
    setIndex(slide);
    trackIntro({ screen: slide });
  }

  function next() {
    trackIntro({ button: 'next' });
    show(index + 1);
  }

  function back() {
    trackIntro({ button: 'back' });
    show(index - 1);
  }

  function skip() {
    trackIntro({ button: 'skip' });
    if (localPush.isAskedInIntro) navigation.navigate('AllowNotifications');
    else dispatch(finishIntro());
  }

  function startNow() {
    trackIntro({ button: 'start_now' });
    skip();
  }

  function signIn() {
    navigation.navigate('Login', { introScreen: true });
    trackIntro({ button: 'sign_in' });
  }

  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 16 }]}>
      <View style={styles.header}>
        <View>
          {index > 0 && (
            <IconButton
              type="text"
              iconName="arrow-left"
              size={25}
              onPress={back}
              testID="intro.back"
              accessibilityLabel={tr('common.back')}
            />
          )}
        </View>
        <View>
          <Button
            type="text"
            size="medium"
            title={tr('onboarding.button.skip')}
            onPress={skip}
            testID="intro.skip"
          />
        </View>
      </View>
      <ScrollView style={styles.slides} contentContainerStyle={styles.grow}>
        <IntroSlider index={index} onChange={show} />
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          key={isLast ? 'start' : 'next'}
          type="primary"
          size="large"
          title={tr(isLast ? 'onboarding.button.start_now' : 'onboarding.button.next')}
          onPress={isLast ? startNow : next}
          testID={isLast ? 'intro.start_now' : 'intro.next'}
          style={styles.button}
        />
        {isLast && (
          <Button
            type="text"
            size="large"
            title={tr('onboarding.button.sign_in')}
            onPress={signIn}
            testID="intro.sign_in"
            style={styles.button}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  header: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 4,
  },
  // Large letters need more than the screen has.
  slides: { flex: 1 },
  grow: { flexGrow: 1 },
  // The second button has its place from the start, so that nothing jumps on the last slide.
  buttons: {
    minHeight: 108,
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    paddingHorizontal: 24,
    gap: 8,
  },
  button: { flexGrow: 0 },
});
