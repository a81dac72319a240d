/*
 * Renders a view with two motion styles and reads back its inline style, then checks a keyframe
 * conversion as a plain object.
 */
import { render } from '@testing-library/react';
import { MotionView, motion } from './motion';

test('the browser gets the motions in its own words', () => {
  const { container } = render(
    <MotionView
      style={[
        motion({ transitionProperty: ['width', 'backgroundColor'], transitionDuration: 250 }),
        motion({ animationDelay: 160 }),
      ]}
    />,
  );
  const { style } = container.firstElementChild as HTMLElement;
  expect(style.transitionProperty).toBe('width,background-color');
  expect([style.transitionDuration, style.animationDelay]).toEqual(['250ms', '160ms']);

  // Three steps become one string in the same order: -12 gains px, while the 2 of scale stays
  // bare.
  const turning = motion({
    animationName: { to: { transform: [{ translateY: -12 }, { rotate: '-6deg' }, { scale: 2 }] } },
  });
  expect(turning).toEqual({
    animationKeyframes: { to: { transform: 'translateY(-12px) rotate(-6deg) scale(2)' } },
  });
});
