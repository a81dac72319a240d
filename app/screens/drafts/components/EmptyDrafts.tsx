/*
 * Tells the customer that there are no drafts, with a picture, a heading, a line of text and a
 * button that leads home. It takes no props and keeps no state, so the caller decides when it
 * applies.
 */
import { Image, ScrollView, StyleSheet } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { namesOf } from '../../../common/namesOf';
import { tr } from '../../../localisation/tr';
import { goHome } from '../../../navigation/goHome';

export function EmptyDrafts() {
  // A scroll view lets the page stay reachable on low screens or with large letters.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Image source={require('../../../../image/drafts_empty.png')} style={styles.picture} />
      <BMText
        fontStyle="titleMedium"
        fontWeight="bold"
        center
        role="heading"
        aria-level={2}
        testID="drafts.empty.title"
      >
        {tr('drafts.empty.title')}
      </BMText>
      <BMText
        fontStyle="bodyLarge"
        center
        color={colors.neutral80}
        style={styles.subtitle}
        testID="drafts.empty.subtitle"
      >
        {tr('drafts.empty.subtitle')}
      </BMText>
      <Button
        type="primary"
        size="large"
        title={tr('drafts.empty.button')}
        onPress={goHome}
        style={styles.button}
        {...namesOf('drafts.empty.button')}
      />
    </ScrollView>
  );
}

/**
 * With flexGrow the content fills at least the height of the view, which centres it when it is
 * short and lets it scroll when it is long.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  picture: { width: 180, height: 140, marginBottom: 24 },
  button: { flexGrow: 0 },
  subtitle: { marginTop: 8, marginBottom: 24 },
});
