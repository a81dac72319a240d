/*
 * Stands in for a membership offer that isn't there, first as a spinner and then as a retry. It
 * sends a request only when retry is pressed; the first one has to come from elsewhere.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { RetryRow } from '../../components/RetryRow';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { useDispatch, useSelector } from '../../state/hooks';

/** Until the offer is there, or a way to ask for it again. */
export function PlusMissing() {
  const dispatch = useDispatch();
  const isLoading = useSelector(({ bmPlus }) => bmPlus.bmPlusDetails.isLoading);
  // False during the first render, when a request may not be marked as loading yet. Without it,
  // the retry could flash up before the spinner.
  const [hasAsked, setHasAsked] = useState(false);
  useEffect(() => setHasAsked(true), []);
  if (isLoading || !hasAsked) return <LoadingScreen transparent />;
  return (
    <View style={{ flexGrow: 1, justifyContent: 'center', padding: 24 }}>
      <RetryRow onRetry={() => dispatch(fetchBmPlusDetails())} testID="account_plus.retry" />
    </View>
  );
}
