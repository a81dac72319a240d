/*
 * Leaves the position to the browser's range input and only steps in when the owner's `value`
 * changes. Moves are reported as they happen, the result when a pointer or key is let go.
 */
import type { SliderProps } from '@react-native-community/slider';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';

/** The browser's own, which keys move, too. The package's is a picture without focus or value. */
export function Slider({
  testID,
  accessibilityLabel,
  minimumValue,
  maximumValue,
  step,
  value,
  minimumTrackTintColor,
  onValueChange,
  onSlidingComplete,
  style,
}: SliderProps) {
  const input = useRef<HTMLInputElement>(null);
  // `defaultValue` counts only at the start, so later values are written into the element.
  useEffect(() => {
    if (input.current) input.current.value = String(value);
  }, [value]);
  const end = () => {
    const chosen = input.current?.valueAsNumber;
    // Compared with the last rendered `value`, so a Tab that merely arrives here reports nothing.
    if (chosen !== undefined && chosen !== value) onSlidingComplete?.(chosen);
  };
  return (
    <input
      ref={input}
      type="range"
      data-testid={testID}
      aria-label={accessibilityLabel}
      min={minimumValue}
      max={maximumValue}
      step={step}
      defaultValue={value}
      onInput={({ currentTarget }) => onValueChange?.(currentTarget.valueAsNumber)}
      onPointerUp={end}
      onKeyUp={end}
      style={{
        accentColor: String(minimumTrackTintColor),
        minWidth: 0,
        ...(StyleSheet.flatten(style) as object),
      }}
    />
  );
}
