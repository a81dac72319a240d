/**
 * Reads three or six hex digits into red, green and blue, and writes them back as hsl() with less
 * lightness: '#ff0000' with a share of 0.2 gives 'hsl(0, 100%, 40%)'.
 */
const HEX = /^#(?:([\da-f]{2})([\da-f]{2})([\da-f]{2})|([\da-f])([\da-f])([\da-f]))/i;

/** The same hue with its lightness lowered by a share; colours that are not hexadecimal stay. */
export function darkenColor(color: string, share: number) {
  const digits = HEX.exec(color)?.slice(1).filter(Boolean);
  if (!digits) return color;
  const [r, g, b] = digits.map((part) => Number.parseInt(part.padEnd(2, part), 16) / 255) as [
    number,
    number,
    number,
  ];
  const [most, least] = [Math.max(r, g, b), Math.min(r, g, b)];
  const [spread, lightness] = [most - least, (most + least) / 2];
  // Greys have no spread and stay at 0; for black and white the division would be 0 / 0.
  const saturation = spread && spread / (1 - Math.abs(2 * lightness - 1));
  let hue = 0;
  // Counted in sixths of the circle. Adding 6 before the remainder keeps it from going negative:
  // '#ff00ff' gives -1, then 5, which is 300 degrees.
  if (spread && most === r) hue = ((g - b) / spread + 6) % 6;
  else if (spread) hue = most === g ? (b - r) / spread + 2 : (r - g) / spread + 4;
  const percent = (value: number) => `${Math.round(value * 100)}%`;
  return `hsl(${Math.round(hue * 60)}, ${percent(saturation)}, ${percent(lightness * (1 - share))})`;
}
