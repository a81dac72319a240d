/*
 * Turns a hex colour into lightness, spread and hue, picks a name by hue and lets pale or warm
 * tones override it. For "#7c8f5a" the hue is about 82, hence green.
 */
import type { TextKey } from '../translations/en-XX';
import { tr } from './tr';

/**
 * Upper bounds in degrees, inclusive and rising, since the first match wins. Red stands at both
 * ends of the circle.
 */
const HUES: [until: number, name: string][] = [
  [14, 'red'],
  [42, 'orange'],
  [66, 'yellow'],
  [165, 'green'],
  [255, 'blue'],
  [300, 'purple'],
  [345, 'pink'],
  [360, 'red'],
];

/** What somebody would call "#7c8f5a" who describes it to a friend: "Green". */
export function nameOfColour(hex: string): string {
  const [red = 0, green = 0, blue = 0] = (hex.match(/[\da-f]{2}/gi) ?? []).map(
    (part) => Number.parseInt(part, 16) / 255,
  );
  const [least, most] = [Math.min(red, green, blue), Math.max(red, green, blue)];
  const [light, spread] = [(least + most) / 2, most - least];
  const say = (name: string) => tr(`colour.${name}` as TextKey);
  if (light > 0.97) return say('white');
  if (light < 0.1) return say('black');

  // A pure grey divides by zero here: its hue is NaN, no bound matches, and "red" stands in until
  // the test of the spread makes it grey.
  const sector =
    most === red
      ? (green - blue) / spread
      : most === green
        ? 2 + (blue - red) / spread
        : 4 + (red - green) / spread;
  // Reds that lean to blue have a negative sector: -0.5 becomes 330.
  const hue = (60 * sector + 360) % 360;
  const named = HUES.find(([until]) => hue <= until)?.[1] ?? 'red';
  const isWarm = hue > 14 && hue < 60;
  const isPale = spread < 0.25;
  let name = named;
  // The paler it is, the less of a colour makes one.
  if (spread < Math.min(0.08, 0.3 * (1 - light))) name = 'grey';
  else if (isWarm && isPale && light > 0.7) name = 'beige';
  else if (isWarm && (light < 0.4 || isPale)) name = 'brown';
  else if (named === 'red' && light > 0.7) name = 'pink';
  if (light > 0.75 && !['beige', 'pink'].includes(name))
    return tr('colour.light', { colour: say(name) });
  return light < 0.28 ? tr('colour.dark', { colour: say(name) }) : say(name);
}
