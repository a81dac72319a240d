import { useCallback, useEffect, useRef } from 'react';
import { type KeyDownEvent, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { isMotionReduced } from '../../platform/isMotionReduced';
import { colors } from '../theme/colors';
import { ThemeText } from '../theme/ThemeText';

export interface PickerOption {
  /** What is chosen. */
  key: string;
  /** What is shown. */
  value: string;
}

export interface WheelPickerProps {
  options: readonly PickerOption[];
  selectedKey: string;
  onChange: (key: string) => void;
  /** What is chosen, for those who can't see it. */
  label?: string;
}

const ROW = 44;
const VISIBLE_ROWS = 5;

/** A list that stops with one row in the middle: that one is chosen. */
export function WheelPicker({ options, selectedKey, onChange, label }: WheelPickerProps) {
  const wheel = useRef<React.ComponentRef<typeof ScrollView>>(null);
  const selected = Math.max(
    0,
    options.findIndex(({ key }) => key === selectedKey),
  );

  const turnTo = useCallback(
    (index: number, animated = !isMotionReduced()) =>
      wheel.current?.scrollTo({ y: index * ROW, animated }),
    [],
  );

  // The wheel starts at the chosen row; from then on it is the wheel that chooses.
  const start = useRef(selected);
  useEffect(() => {
    turnTo(start.current, false);
  }, [turnTo]);

  const isTouched = useRef(false);
  const choose = (index: number) => {
    const option = options[Math.min(Math.max(index, 0), options.length - 1)];
    if (option && option.key !== selectedKey) onChange(option.key);
  };

  const hold = () => {
    isTouched.current = true;
  };

  const onKeyDown = (event: KeyDownEvent | { key: string; preventDefault: () => void }) => {
    const key = 'key' in event ? event.key : event.nativeEvent.key;
    const next = {
      ArrowUp: selected - 1,
      ArrowDown: selected + 1,
      Home: 0,
      End: options.length - 1,
    }[key];
    if (next === undefined) return;
    event.preventDefault();
    hold();
    choose(next);
    turnTo(Math.min(Math.max(next, 0), options.length - 1), false);
  };

  return (
    <View
      {...({ role: 'listbox' } as object)}
      aria-label={label}
      tabIndex={0}
      accessible={false}
      onKeyDown={onKeyDown as (event: KeyDownEvent) => void}
      style={styles.wheel}
    >
      <View style={styles.middle} />
      <ScrollView
        ref={wheel}
        tabIndex={-1}
        showsVerticalScrollIndicator={false}
        snapToInterval={ROW}
        decelerationRate="fast"
        scrollEventThrottle={16}
        // Browsers don't say that a drag begins.
        onTouchStart={hold}
        {...({ onWheel: hold } as object)}
        onScroll={({ nativeEvent }) => {
          if (isTouched.current) choose(Math.round(nativeEvent.contentOffset.y / ROW));
        }}
        contentContainerStyle={styles.rows}
        style={styles.snapping}
      >
        {options.map(({ key, value }, index) => (
          <Pressable
            key={key}
            role="option"
            aria-selected={key === selectedKey}
            tabIndex={-1}
            onPress={() => {
              // The rows that pass by on the way there are not chosen.
              isTouched.current = false;
              choose(index);
              turnTo(index);
            }}
            style={styles.row}
          >
            <ThemeText
              base
              numberOfLines={1}
              color={colors.fontPrimaryLight3}
              style={{ opacity: fade[Math.min(Math.abs(index - selected), 3)] }}
            >
              {value}
            </ThemeText>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

/** By distance from the middle. */
const fade = [1, 0.6, 0.35, 0.2];

const styles = StyleSheet.create({
  wheel: { width: '100%', height: ROW * VISIBLE_ROWS },
  middle: {
    position: 'absolute',
    top: ROW * 2,
    right: 12,
    left: 12,
    height: ROW,
    borderRadius: 8,
    backgroundColor: colors.grayf3,
  },
  rows: { paddingVertical: ROW * 2 },
  row: {
    height: ROW,
    paddingHorizontal: 20,
    alignItems: 'center',
    justifyContent: 'center',
    ...({ scrollSnapAlign: 'center' } as object),
  },
  // Browsers know no interval; they snap to the rows themselves.
  snapping: { ...({ scrollSnapType: 'y mandatory' } as object) },
});
