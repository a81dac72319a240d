/*
 * Lists the photo sources that have a token in the store and lets the customer disconnect each of
 * them after a question. On opening, it also looks for a Facebook token and tries a silent Google
 * sign-in; a Facebook token found this way is put into the store. The list is worked out anew in
 * each render, so it follows the tokens as they come and go.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { MyAccountItemList } from '../../components/account/MyAccountItemList';
import { useScreenFrame } from '../../components/useScreenFrame';
import { tr } from '../../localisation/tr';
import { BMAlert } from '../../platform/alert';
import { disconnectPhotoSource } from '../../services/photoSources/disconnectPhotoSource';
import { getFacebookAccessToken } from '../../services/photoSources/facebook/getFacebookAccessToken';
import { signInGooglePhotosSilently } from '../../services/photoSources/google/signInGooglePhotos';
import type { ConnectedSource } from '../../services/photoSources/photoAnswers';
import * as facebookSubscription from '../../state/facebookSubscription';
import { useDispatch, useSelector } from '../../state/hooks';

export default function ConnectedPhotoSources() {
  const dispatch = useDispatch();
  useScreenFrame({ title: tr('connected_photo_sources.title'), tabBar: 'hidden' });
  // The selectors are hooks and must run in the same order in each render, so none of them may
  // become conditional. The Record type makes TypeScript demand an entry here for each
  // ConnectedSource.
  const isConnected: Record<ConnectedSource, boolean> = {
    instagram: useSelector((state) => Boolean(state.instagramSubscription.token)),
    facebook: useSelector((state) => Boolean(state.facebookSubscription.token)),
    google_photos: useSelector((state) => Boolean(state.googlePhotosSubscription.token)),
  };

  // The phone may hold a login that the app has not seen yet.
  useEffect(() => {
    // A failed lookup is ignored and leaves the stored token as it was.
    getFacebookAccessToken().then(
      (token) => dispatch(facebookSubscription.setToken(token)),
      () => {},
    );
    signInGooglePhotosSilently();
  }, [dispatch]);

  // Opens the question for one source. Only the second button dispatches something; cancel just
  // closes the alert.
  const ask = (source: ConnectedSource) =>
    BMAlert('', tr('connected_photo_sources.alert', { source: tr(`common.${source}`) }), [
      { text: tr('common.cancel'), style: 'cancel' },
      {
        text: tr('common.disconnect'),
        onPress: () => dispatch(disconnectPhotoSource(source)),
      },
    ]);

  // Object.keys keeps the order written above, so the rows stand as instagram, facebook,
  // google_photos. It is typed as string[], hence the cast.
  const sources = (Object.keys(isConnected) as ConnectedSource[]).filter(
    (source) => isConnected[source],
  );
  // This early return has to stay below the hooks, as React needs the same hooks to run whether or
  // not a source is connected.
  if (sources.length === 0) {
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.nothing}>
        <BMText
          fontStyle="bodyLarge"
          fontWeight="regular"
          center
          testID="connected_photo_sources.no_photo_sources"
        >
          {tr('connected_photo_sources.no_photo_sources')}
        </BMText>
      </ScrollView>
    );
  }
  return (
    <ScrollView style={styles.page}>
      <BMText fontStyle="bodyLarge" fontWeight="regular" center style={styles.text}>
        {tr('connected_photo_sources.desc1')}
        {'\n'}
        {tr('connected_photo_sources.desc2')}
      </BMText>
      <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.heading}>
        {tr('connected_photo_sources.photo_sources')}
      </BMText>
      <MyAccountItemList
        style={styles.list}
        data={sources.map((source) => ({
          title: tr(`common.${source}`),
          iconName: 'chevron-right',
          testID: `connected_photo_sources.${source}`,
          onPress: () => ask(source),
        }))}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.neutral10 },
  nothing: { flexGrow: 1, justifyContent: 'center', padding: 20 },
  text: { padding: 20 },
  heading: { paddingHorizontal: 20, paddingBottom: 12 },
  list: { backgroundColor: colors.white },
});
