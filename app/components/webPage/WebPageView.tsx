import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingScreen } from '../../common/loading/LoadingScreen';
import { useAnswer } from '../../common/useAnswer';
import { useIsLate } from '../../common/useIsLate';
import { isRemoteUrl } from '../../helpers/isRemoteUrl';
import { tr } from '../../localisation/tr';
import { WebPage, type WebPageHandle, type WebPageProps } from '../../platform/webPage';
import { checkState } from '../../services/connectivity/networkDetector';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useSelector } from '../../state/hooks';
import { EmptyListView } from '../catalogue/EmptyListView';

export interface WebPageViewProps
  extends Pick<
    WebPageProps,
    'label' | 'isPrivate' | 'isAboveApp' | 'is3D' | 'isShownHere' | 'onMessage'
  > {
  ref?: Ref<WebPageHandle>;
  /** Of the page; or what finds it out each time that the page is asked for. */
  address: string | (() => Promise<string>);
  /** Names all on which the address depends, where it must be found out. */
  addressKey?: string;
  /** So much of the page stays out of sight: the web site's own header and footer. */
  hiddenTop?: number;
  hiddenBottom?: number;
}

interface Outcome {
  key: string;
  isThere: boolean;
  /** A link of the page led nowhere: the page itself is still there. */
  isStuck?: boolean;
}

/** A page of the web that says when it doesn't come, and can be asked for again. */
export function WebPageView({
  ref,
  address,
  addressKey = '',
  hiddenTop = 0,
  hiddenBottom = 0,
  ...page
}: WebPageViewProps) {
  const isOnline = useSelector(onlineStateSelector);
  const [attempt, setAttempt] = useState(0);
  const isKnown = typeof address === 'string';
  const key = `${attempt} ${isKnown ? address : addressKey}`;
  const { result, error } = useAnswer(isKnown ? null : key, async () =>
    isKnown ? address : address(),
  );
  const uri = isKnown ? address : result;

  const view = useRef<WebPageHandle>(null);
  const [outcome, setOutcome] = useState<Outcome>();
  const known = outcome?.key === key ? outcome : undefined;
  const hasFailed = known?.isThere === false || !!error || (uri !== undefined && !isRemoteUrl(uri));
  const isLate = useIsLate(known || hasFailed ? null : key);

  // Phones call a page loaded when its failure has been shown.
  const onLoad = () =>
    setOutcome((before) => (before?.key === key ? before : { key, isThere: true }));
  const onFail = (isGone = false) => {
    setOutcome((before) => ({
      key,
      isThere: false,
      isStuck: !isGone && before?.key === key && (before.isThere || before.isStuck),
    }));
    // It tells the app that the connection is gone, and when it is back.
    checkState();
  };
  const retry = () => {
    if (!known?.isStuck) return setAttempt((before) => before + 1);
    setOutcome(undefined);
    view.current?.reload();
  };
  useImperativeHandle(ref, () => ({
    goBack() {
      const isBack = view.current?.goBack() ?? false;
      if (isBack && hasFailed) setOutcome(undefined);
      return isBack;
    },
    reload: retry,
    blur: () => view.current?.blur(),
  }));

  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each time that it is back
  useEffect(() => {
    if (isOnline && hasFailed) retry();
  }, [isOnline]);

  return (
    <View style={styles.window}>
      {uri !== undefined && (!hasFailed || known?.isStuck) && (
        <WebPage
          ref={view}
          key={key}
          uri={uri}
          {...page}
          onLoad={onLoad}
          onFail={onFail}
          style={[styles.page, { marginTop: -hiddenTop, marginBottom: -hiddenBottom }]}
        />
      )}
      {!known?.isThere && (
        <View style={styles.cover}>
          {hasFailed || isLate ? (
            <EmptyListView
              infoText={tr(isOnline ? 'errorBoundary.main_text' : 'offline.no_internet_connection')}
              buttonText={tr('common.try_again')}
              onButtonPress={retry}
              testID="web_page"
            />
          ) : (
            <LoadingScreen />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
});
