/*
 * Rewrites a motion description as style entries for a browser: times gain a unit, property names
 * get hyphens, and keyframes move to another key with each transform written as one string.
 */
import { Text, View, type ViewStyle } from 'react-native';
import type { Motion } from './types';

// A browser moves its elements by itself. The library that does it on phones is a quarter of the
// script that a start would load.

export const MotionView = View;
export const MotionText = Text;

/**
 * "backgroundColor" becomes "background-color".
 */
const inCss = (name: string) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

/**
 * Strings such as "-6deg" bring their own unit and a scale has none; other numbers count as
 * pixels.
 */
const withUnit = (name: string, value: unknown) =>
  typeof value === 'number' && !name.startsWith('scale') ? `${value}px` : value;

const transformInCss = (transform: unknown) =>
  Array.isArray(transform)
    ? transform
        .flatMap((step) => Object.entries(step))
        .map(([name, value]) => `${name}(${withUnit(name, value)})`)
        .join(' ')
    : transform;

export function motion({ transitionProperty, animationName, ...rest }: Motion): ViewStyle {
  const style: Record<string, unknown> = Object.fromEntries(
    Object.entries(rest).map(([name, value]) => [
      name,
      /(Duration|Delay)$/.test(name) ? `${value}ms` : value,
    ]),
  );
  if (transitionProperty) {
    // Wrapping and flattening lets a single name and a list take the same path.
    style.transitionProperty = [transitionProperty].flat().map(inCss).join(',');
  }
  if (animationName) {
    style.animationKeyframes = Object.fromEntries(
      Object.entries(animationName).map(([step, { transform, ...frame }]) => [
        step,
        { ...frame, ...(transform && { transform: transformInCss(transform) }) },
      ]),
    );
  }
  return style;
}
