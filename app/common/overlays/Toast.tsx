/*
 * Draws one message as a row: icon and text, then a button if there is something to do, then a
 * cross if it may be dismissed. The type of the message picks its colours and icon from a table.
 * Nothing here sets a time or hides the toast: a swipe down and the cross call onHide, the action
 * calls only its own onPress, and the owner decides what follows.
 */
import { StyleSheet, View } from 'react-native';
import { tr } from '../../localisation/tr';
import type { ToastParams } from '../../state/globalTemporary';
import { Announcement } from '../Announcement';
import { BMText } from '../designSystem/BMText';
import { Button } from '../designSystem/Button';
import { colors } from '../designSystem/colors';
import { IconButton } from '../designSystem/IconButton';
import {
  MaterialCommunityIcon,
  type MaterialCommunityIconName,
} from '../icons/MaterialCommunityIcon';
import { wholeWords } from '../wholeWords';
import { useSwipeDown } from './useSwipeDown';

/**
 * Colours and icon for one type of message. The background and the separator may be left out, as
 * the neutral look does.
 */
interface Look {
  background?: string;
  icon: MaterialCommunityIconName;
  iconColor: string;
  textColor: string;
  separator?: string;
  /**
   * For what can be pressed: the action and the cross.
   */
  tint: string;
}

/**
 * By the type of the message. Each entry sets all six fields; a type that is not listed here gets
 * the neutral look.
 */
const looks: Record<string, Look> = {
  info: {
    background: colors.primary10,
    icon: 'information',
    iconColor: colors.primary90,
    textColor: colors.neutral90,
    separator: colors.primary50,
    tint: colors.primary90,
  },
  warning: {
    background: colors.warning5,
    icon: 'alert',
    iconColor: colors.warning90,
    textColor: colors.warning90,
    separator: colors.warning30,
    tint: colors.warning70,
  },
  error: {
    background: colors.destructive10,
    icon: 'information',
    iconColor: colors.destructive90,
    textColor: colors.destructive90,
    separator: colors.destructive50,
    tint: colors.destructive70,
  },
  success: {
    background: colors.success10,
    icon: 'check-circle',
    iconColor: colors.success70,
    textColor: colors.success90,
    separator: colors.success70,
    tint: colors.success70,
  },
  discount: {
    background: colors.success10,
    icon: 'percent-outline',
    iconColor: colors.success90,
    textColor: colors.success90,
    separator: colors.success70,
    tint: colors.success70,
  },
  'plus-added': {
    background: colors.bmPlus10,
    icon: 'check-circle',
    iconColor: colors.neutral90,
    textColor: colors.neutral90,
    separator: colors.bmPlus30,
    tint: colors.neutral90,
  },
};

/**
 * The same icon and colours as "info", but with no background and no colour for the separator.
 */
const neutral: Look = {
  icon: 'information',
  iconColor: colors.primary90,
  textColor: colors.neutral90,
  tint: colors.primary90,
};

export interface ToastProps {
  params: ToastParams;
  onHide: () => void;
}

export function Toast({ params, onHide }: ToastProps) {
  const { text, type = '', dismissable, actionText, onPress } = params;
  // Only the table's own keys count. A plain lookup of a type such as "toString" would find an
  // inherited function instead of a look.
  const look = Object.hasOwn(looks, type) ? looks[type]! : neutral;
  // A label without a handler, or a handler without a label, draws no button. This is also why
  // actionText can be taken as present further down. With neither button nor cross, the text keeps
  // 40 free at its right.
  const hasAction = Boolean(actionText && onPress);

  return (
    <Announcement
      {...useSwipeDown(onHide)}
      words={text}
      isError={type === 'error'}
      style={[styles.toast, { backgroundColor: look.background }]}
    >
      <View style={[styles.left, !hasAction && !dismissable && styles.alone]}>
        <MaterialCommunityIcon
          name={look.icon}
          size={25}
          color={look.iconColor}
          style={styles.icon}
        />
        <BMText
          fontStyle="bodyLarge"
          fontWeight="regular"
          color={look.textColor}
          style={styles.text}
        >
          {text}
        </BMText>
      </View>
      {hasAction ? (
        <Button
          type="secondary"
          size="medium"
          title={actionText!}
          tintColor={look.tint}
          pressedBackColor="transparent"
          onPress={onPress}
          style={styles.action}
        />
      ) : null}
      {dismissable ? (
        <>
          <View style={[styles.separator, { backgroundColor: look.separator }]} />
          <IconButton
            type="text"
            iconName="close"
            size={22}
            tintColor={look.tint}
            pressedBackColor="transparent"
            accessibilityLabel={tr('common.close')}
            onPress={onHide}
            style={styles.close}
          />
        </>
      ) : null}
    </Announcement>
  );
}

/**
 * The cross has 10 of padding above and below and a margin of -10 to match, so its touch area is
 * 20 higher while the row keeps its height.
 */
const styles = StyleSheet.create({
  toast: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 16,
    borderRadius: 8,
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', ...wholeWords },
  alone: { paddingRight: 40 },
  icon: { marginLeft: 18, marginRight: 14 },
  text: { flex: 1, marginRight: 12, ...(wholeWords as object) },
  action: { flexGrow: 0, marginHorizontal: 12 },
  separator: { width: 1, height: 24 },
  // Room for a finger around the cross.
  close: { flexGrow: 0, paddingVertical: 10, marginVertical: -10 },
});
