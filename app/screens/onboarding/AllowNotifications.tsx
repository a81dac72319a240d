import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { onboardingPictures } from '../../../image/onboarding/onboardingPictures';
import { BMText } from '../../common/designSystem/BMText';
import { Button } from '../../common/designSystem/Button';
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { namesOf } from '../../common/namesOf';
import { useInsets } from '../../common/useInsets';
import { tr } from '../../localisation/tr';
import { useDispatch } from '../../state/hooks';
import { allowPush, skipPush } from './answerPushQuestion';

export default function AllowNotifications() {
  const dispatch = useDispatch();
  const { top, bottom } = useInsets();
  const pictureSize = Math.min(300, useWindowDimensions().height * 0.36);
  return (
    <View style={[styles.screen, { paddingTop: top + 24, paddingBottom: bottom + 16 }]}>
      <ScrollView contentContainerStyle={styles.content}>
        <BMText role="heading" fontStyle="headlineMedium" fontWeight="bold" center>
          {tr('allow_notifications.title')}
        </BMText>
        <BMText fontStyle="bodyLarge" fontWeight="regular" center>
          {tr('allow_notifications.upper_text')}
        </BMText>
        <PreloadableImage
          source={onboardingPictures.notifications}
          resizeMode="contain"
          style={{ width: pictureSize, height: pictureSize }}
          {...namesOf('intro.allowNotifications')}
        />
        <BMText fontStyle="bodyMedium" fontWeight="regular" center>
          {tr('allow_notifications.bottom_text')}
        </BMText>
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          type="primary"
          size="large"
          title={tr('allow_notifications.allow_button')}
          onPress={() => dispatch(allowPush())}
          testID="allow_notifications.allow"
        />
        <Button
          type="text"
          size="large"
          title={tr('allow_notifications.skip_button')}
          onPress={() => dispatch(skipPush())}
          testID="allow_notifications.skip"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    paddingHorizontal: 24,
    paddingBottom: 12,
  },
  buttons: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 24, gap: 8 },
});
