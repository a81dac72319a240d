/*
 * A header that can be pressed shows or hides the body below it. One boolean, `flag`, holds the
 * state, and `disableAnimation` decides how `isOpen` is read from it. Presses and the ref's
 * `collapseItem` both go through `change`, which marks the change so that an effect can tell
 * `collapse` after the render. While animated, a closed body stays mounted at height 0 and keeps
 * its state; with `disableAnimation` it is mounted only while open.
 */
import {
  type ComponentType,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { LayoutAnimation, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { MaterialCommunityIcon } from '../icons/MaterialCommunityIcon';
import { namesOf } from '../namesOf';
import { TouchableOpacity } from '../TouchableOpacity';
import { colors } from '../theme/colors';

export interface AccordionRef {
  readonly isExpanded: boolean;
  collapseItem: () => void;
}

export interface AccordionProps {
  AccordionHeader: ComponentType<{ isCollapsed: boolean }>;
  children?: ReactNode;
  /**
   * At the start. Beware: the flag shows the body while the accordion is animated, and hides it
   * with `disableAnimation`; the lists that use it rely on that.
   */
  isCollapsed?: boolean;
  disableAnimation?: boolean;
  showHeaderIcon?: boolean;
  /** Called at each press, before anything else. */
  headerOnPress?: () => void;
  /**
   * A press then ends after `headerOnPress`; `collapseItem` can still change the flag.
   */
  doNotCollapse?: boolean;
  /** Told the new flag once the change is on the screen. */
  collapse?: (isCollapsed: boolean) => void;
  headerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<AccordionRef>;
}

export function Accordion({
  AccordionHeader,
  children,
  isCollapsed: initial = false,
  disableAnimation = false,
  showHeaderIcon = true,
  headerOnPress,
  doNotCollapse = false,
  collapse,
  headerStyle,
  contentStyle,
  ref,
}: AccordionProps) {
  const [flag, setFlag] = useState(initial);
  // With the default `isCollapsed` of false the body starts closed, or open with
  // `disableAnimation`.
  const isOpen = disableAnimation ? !flag : flag;

  // Still false when the effect first runs, so the starting flag is not told.
  const isToldNext = useRef(false);
  const change = (next: boolean) => {
    isToldNext.current = true;
    setFlag(next);
  };
  // Without a dependency list it runs after every render, with that render's `collapse`. The mark
  // is cleared first, so a render that the callback causes doesn't tell it again.
  useEffect(() => {
    if (!isToldNext.current) return;
    isToldNext.current = false;
    collapse?.(flag);
  });

  useImperativeHandle(ref, () => ({ isExpanded: flag, collapseItem: () => change(false) }));

  const press = () => {
    headerOnPress?.();
    if (doNotCollapse) return;
    // Must come before the flag is set, since it applies to the next layout; with reduced motion
    // the body jumps.
    if (!disableAnimation && !isMotionReduced()) {
      LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    }
    change(!flag);
  };

  return (
    <View>
      <TouchableOpacity
        aria-expanded={isOpen}
        activeOpacity={0.7}
        {...namesOf(flag ? 'accorion.shortText' : 'accorion.collapesed')}
        onPress={press}
        style={[styles.header, headerStyle]}
      >
        <AccordionHeader isCollapsed={flag} />
        {showHeaderIcon ? (
          <MaterialCommunityIcon
            name={flag ? 'chevron-up' : 'chevron-down'}
            size={30}
            color={colors.fontPrimaryLight1}
          />
        ) : null}
      </TouchableOpacity>
      {disableAnimation ? (
        isOpen && <View style={contentStyle}>{children}</View>
      ) : (
        <View
          {...namesOf('accorion.longText')}
          aria-hidden={!isOpen}
          style={[contentStyle, isOpen ? styles.open : styles.closed]}
        >
          {children}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  open: { height: 'auto' },
  closed: { height: 0, overflow: 'hidden' },
});
