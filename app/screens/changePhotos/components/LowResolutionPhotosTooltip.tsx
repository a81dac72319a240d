/*
 * Shows a warning about photos of low resolution that goes away on a tap or after five seconds.
 */
import { StyleSheet } from 'react-native';
import { Tooltip } from '../../../common/banners/Tooltip';
import { colors } from '../../../common/theme/colors';
import { SECOND } from '../../../helpers/timeUnits';
import { tr } from '../../../localisation/tr';

export const LowResolutionPhotosTooltip = ({ visible }: { visible: boolean }) => (
  <Tooltip
    visible={visible}
    text={tr('change_photos.low_resolution_photos.tooltip')}
    arrowDirection="down"
    hideOnTap
    autoDismissTimeout={5 * SECOND}
    style={styles.place}
    tooltipStyle={styles.bubble}
    arrowStyle={styles.arrow}
  />
);

/**
 * Placed absolutely, so it floats over the grid without moving it; bubble and arrow share one
 * colour to look like a single shape.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', top: 40, left: 10, right: 10, zIndex: 1 },
  bubble: { backgroundColor: colors.tooltipBg },
  arrow: { borderTopColor: colors.tooltipBg },
});
