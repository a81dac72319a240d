/*
 * Turns the upload counts in the store into a progress bar, for either all photos or those of the
 * current design. `UploadProgress` picks the counts and hands them to `UploadProgressBar`, which
 * shows a running bar while online and a plain notice while offline. The screen is kept awake only
 * as long as the running bar is mounted.
 */
import { useKeepAwake } from 'expo-keep-awake';
import { StyleSheet, View } from 'react-native';
import { colors } from '../common/theme/colors';
import { ThemeText } from '../common/theme/ThemeText';
import { tr } from '../localisation/tr';
import { trCount } from '../localisation/trCount';
import { onlineStateSelector } from '../state/globalSelectors';
import { useSelector } from '../state/hooks';
import {
  imagesCountSelectorForCurrentDesign,
  imagesToUploadCountSelector,
  uploadedImagesCountSelector,
  uploadedImagesCountSelectorForCurrentDesign,
} from '../state/uploadSelectors';

interface UploadProgressBarProps {
  /** From 0 to 1. */
  progress: number;
  uploaded: number;
  all: number;
}

/** Photos of a phone that sleeps don't arrive. */
const STAY_AWAKE = { suppressDeactivateWarnings: true };

/**
 * A component of its own because hooks can't be called conditionally: going offline unmounts it,
 * which also lets the phone sleep again.
 */
function RunningBar({ progress, uploaded, all }: UploadProgressBarProps) {
  useKeepAwake(undefined, STAY_AWAKE);
  const label = trCount('image_upload.speed', all, { uploaded, all });
  return (
    <View
      role="progressbar"
      aria-label={label}
      aria-valuenow={Math.round(progress * 100)}
      style={styles.bar}
    >
      <View style={[styles.done, { width: `${100 * progress}%` }]} />
      <ThemeText small center>
        {label}
      </ThemeText>
    </View>
  );
}

export function UploadProgressBar(props: UploadProgressBarProps) {
  const isOnline = useSelector(onlineStateSelector);
  if (isOnline) return <RunningBar {...props} />;
  return (
    <View style={[styles.bar, styles.offline]}>
      <ThemeText small center>
        {tr('image_upload.slow_connection')}
      </ThemeText>
    </View>
  );
}

interface UploadProgressProps {
  /** Photos that the shop had already. */
  veltraGalleryPhotosCount?: number;
  isOnlyCurrentDesign?: boolean;
}

/** How many photos the shop still waits for; nothing when it has them all. */
export function UploadProgress({
  veltraGalleryPhotosCount: extra = 0,
  isOnlyCurrentDesign = false,
}: UploadProgressProps) {
  const done = useSelector(
    isOnlyCurrentDesign ? uploadedImagesCountSelectorForCurrentDesign : uploadedImagesCountSelector,
  );
  const total = useSelector(
    isOnlyCurrentDesign ? imagesCountSelectorForCurrentDesign : imagesToUploadCountSelector,
  );
  // Also covers a start with no photos at all, where the division below would be 0 / 0.
  if (done === total) return null;
  const all = total + extra;
  // The label counts the photo under way, the bar only finished ones. With 3 of 10 done and 5
  // extra, the bar stands at 8 / 15, or 53 percent, while the label gets 9 of 15. At 9 done the
  // label already has 15 of 15, with the bar at 93 percent.
  return (
    <UploadProgressBar progress={(done + extra) / all} uploaded={done + 1 + extra} all={all} />
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 20, justifyContent: 'center', backgroundColor: colors.grayf2 },
  done: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: colors.tertiary10 },
  offline: { paddingHorizontal: 10, backgroundColor: colors.bmRed30 },
});
