/*
 * Shows a line above its children while the store says the phone is offline, and for two seconds
 * after the connection returns. The store's online flag decides whether the line is there, while
 * the local status picks its text, colour and whether it can be tapped. Going offline starts a
 * probe, and a tap starts another. A failed probe only puts the status back to the tappable one;
 * success comes from the store's flag turning true.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Announcement } from '../common/Announcement';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../common/icons/MaterialCommunityIcon';
import { Later } from '../common/Later';
import { TouchableOpacity } from '../common/TouchableOpacity';
import { colors } from '../common/theme/colors';
import { ThemeText } from '../common/theme/ThemeText';
import { useInsets } from '../common/useInsets';
import { useLatest } from '../helpers/useLatest';
import { useStillShown } from '../helpers/useStillShown';
import { tr } from '../localisation/tr';
import { checkState } from '../services/connectivity/networkDetector';
import { onlineStateSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';

interface OfflineBannerProps {
  status?: 'info' | 'success';
  title: string;
  /** Shows only when the line can be pressed. */
  icon?: MaterialCommunityIconName | '';
  onPress?: (() => void) | null;
  isBelowHeader?: boolean;
}

function OfflineBanner({
  status = 'info',
  title,
  icon = '',
  onPress = null,
  isBelowHeader = false,
}: OfflineBannerProps) {
  const { top } = useInsets();
  // With a header above, the top inset is already used up, so adding it again would leave a gap.
  const style = [styles.line, styles[status], !isBelowHeader && { marginTop: top }];
  const text = (
    <ThemeText tiny bold center white>
      {title}
    </ThemeText>
  );
  // Without a handler there is nothing to tap, so the title is wrapped in an `Announcement` and
  // the icon is left out.
  if (!onPress) {
    return (
      <Announcement words={title} style={style}>
        {text}
      </Announcement>
    );
  }
  return (
    <TouchableOpacity onPress={() => onPress()} style={[style, styles.pressable]}>
      {text}
      {icon ? (
        <MaterialCommunityIcon name={icon} size={20} color="white" style={styles.icon} />
      ) : null}
    </TouchableOpacity>
  );
}

export enum OfflineStatus {
  DEFAULT = 'default',
  RECONNECTING = 'reconnecting',
  SUCCESS = 'success',
}

export const OfflineTitles = {
  [OfflineStatus.DEFAULT]: 'offline.no_internet_connection',
  [OfflineStatus.RECONNECTING]: 'offline.trying_to_connect',
  [OfflineStatus.SUCCESS]: 'offline.successfully_connected',
} as const;

const SUCCESS_DURATION = 2000;

export interface OfflineBannerContainerProps {
  /** Something of the screen lies above, and keeps clear of the notch already. */
  isBelowHeader?: boolean;
  children?: ReactNode;
  /** The connection is back: load what failed. */
  onConnect?: () => void;
  /** The content gets no touches while the phone is offline. */
  disableWhenOffline?: boolean;
  customStyles?: StyleProp<ViewStyle>;
  /** The content is drawn together with the screen: at a start there is no tap to answer first. */
  isAtOnce?: boolean;
}

export function OfflineBannerContainer({
  children,
  isBelowHeader = false,
  onConnect,
  disableWhenOffline = false,
  customStyles,
  isAtOnce = false,
}: OfflineBannerContainerProps) {
  const isOnline = useSelector(onlineStateSelector);
  const [status, setStatus] = useState(OfflineStatus.DEFAULT);
  // Starts as true so that mounting online reports nothing. Mounting offline sets it to false in
  // the first effect, and the next online state then counts as a return.
  const wasOnline = useRef(true);
  const isMounted = useStillShown();
  const latestOnConnect = useLatest(onConnect);

  // Kept in a ref so that its identity never changes and it can't re-run the effect below. A
  // positive answer is ignored here, and a late one after unmounting sets no state.
  const probe = useRef(() =>
    checkState((isReachable) => {
      if (!isReachable && isMounted.current) setStatus(OfflineStatus.DEFAULT);
    }),
  ).current;

  useEffect(() => {
    if (!isOnline) probe();
    else if (!wasOnline.current) {
      latestOnConnect.current?.();
      setStatus(OfflineStatus.SUCCESS);
    }
    // Must come after the comparison above, which needs the value of the previous run.
    wasOnline.current = isOnline;
  }, [isOnline, probe]);

  // The cleanup stops the timer when the status changes or the component unmounts, so an old timer
  // can't reset a newer status.
  useEffect(() => {
    if (status !== OfflineStatus.SUCCESS) return;
    const timer = setTimeout(() => setStatus(OfflineStatus.DEFAULT), SUCCESS_DURATION);
    return () => clearTimeout(timer);
  }, [status]);

  // The status is set before probing, so that even an immediate negative answer would be the last
  // to be applied.
  const retry = () => {
    setStatus(OfflineStatus.RECONNECTING);
    probe();
  };

  // The success status keeps the line up although `isOnline` is true by then. Icon and handler are
  // passed only in the default status, so a second tap can't start another probe while one is
  // being waited for.
  return (
    <View style={styles.all}>
      {!isOnline || status === OfflineStatus.SUCCESS ? (
        <OfflineBanner
          status={status === OfflineStatus.SUCCESS ? 'success' : 'info'}
          title={tr(OfflineTitles[status])}
          isBelowHeader={isBelowHeader}
          {...(status === OfflineStatus.DEFAULT && { icon: 'sync', onPress: retry })}
        />
      ) : null}
      <View
        style={[
          styles.all,
          styles.content,
          disableWhenOffline && !isOnline && styles.untouchable,
          customStyles,
        ]}
      >
        {isAtOnce ? children : <Later>{children}</Later>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  content: { backgroundColor: colors.white },
  untouchable: { pointerEvents: 'none' },
  line: { width: '100%', padding: 7 },
  info: { backgroundColor: '#638293' },
  success: { backgroundColor: '#77c81e' },
  pressable: { paddingHorizontal: 34 },
  icon: { position: 'absolute', top: 4, right: 7 },
});
