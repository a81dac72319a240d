/*
 * Serves a page on which a stored design's print is turned around a mug by dragging or with the
 * arrow keys. The picture's address travels from the database row into the body's data-print
 * attribute, where the inline script reads it. The script draws once the picture has loaded and
 * again on each turn or resize. It starts at half a turn: the middle column has angle 3.1416, so u
 * = (3.1416 - 0.81) / 4.6632 = 0.5, the middle of the print, with the handle behind.
 */
import { type ShopAnswer, ShopError, type ShopRequest } from '../types.ts';

/**
 * A new updatedAt gives a new address, and the page hands the number on to its picture, so a cache
 * can't answer with the earlier state of either.
 */
export const turntableAddress = (
  origin: string,
  design: { encryptedDesignId: string; updatedAt: number },
): string => `${origin}/s/turntable/${design.encryptedDesignId}?v=${design.updatedAt}`;

/** Bends the print around a mug, one column after the other; the handle is at its seam. */
const SCRIPT = `
const canvas = document.querySelector('canvas');
const c = canvas.getContext('2d');
const print = new Image();
let turn = Math.PI, last;
function draw() {
  const ratio = devicePixelRatio, w = innerWidth * ratio, h = innerHeight * ratio;
  canvas.width = w; canvas.height = h;
  const r = Math.min(w * 0.3, h * 0.36), tall = r * 2.25, top = (h - tall) / 2, free = 0.81;
  const side = Math.sin(-turn), isBehind = Math.cos(turn) < 0;
  const handle = () => {
    c.beginPath();
    c.ellipse(w / 2 + side * r, h / 2, Math.abs(side) * r * 0.55, tall * 0.28, 0, 0, 7);
    c.lineWidth = r * 0.16; c.strokeStyle = isBehind ? '#d5d3cf' : '#efedea'; c.stroke();
  };
  if (isBehind) handle();
  c.fillStyle = '#f7f6f4'; c.fillRect(w / 2 - r, top, 2 * r, tall);
  for (let x = -r; x < r; x++) {
    const angle = (((Math.asin(x / r) - turn) % 6.2832) + 6.2832) % 6.2832;
    const u = (angle - free) / (6.2832 - 2 * free);
    if (u > 0 && u < 1)
      c.drawImage(print, u * print.width, 0, 1, print.height, w / 2 + x, top + tall * 0.04, 1.5, tall * 0.92);
  }
  const light = c.createLinearGradient(w / 2 - r, 0, w / 2 + r, 0);
  light.addColorStop(0, '#0003'); light.addColorStop(0.3, '#fff3'); light.addColorStop(1, '#0006');
  c.fillStyle = light; c.fillRect(w / 2 - r, top, 2 * r, tall);
  if (!isBehind) handle();
}
const move = (by) => { turn += by; draw(); };
addEventListener('pointerdown', (event) => { last = event.clientX; });
addEventListener('pointermove', (event) => {
  if (last === undefined) return;
  move((event.clientX - last) / 90); last = event.clientX;
});
addEventListener('pointerup', () => { last = undefined; });
addEventListener('keydown', ({ key }) => move({ ArrowLeft: -0.2, ArrowRight: 0.2 }[key] || 0));
addEventListener('resize', draw);
print.onload = draw;
print.src = document.body.dataset.print;
`;

/** A page on which a mug is turned with a finger. */
export function showTurntable({ db, params, path, query }: ShopRequest): ShopAnswer {
  const design = db
    .prepare('SELECT encryptedDesignId FROM customerDesigns WHERE encryptedDesignId = ?')
    .get(params.design ?? '') as { encryptedDesignId: string } | undefined;
  if (!design) throw new ShopError('PICTURE_NOT_FOUND', `There is no page ${path}`, 404);
  // A missing or unreadable v becomes 0, so the markup below gets a number rather than the text
  // that was sent.
  const version = Number(query.get('v')) || 0;
  // From /s/turntable/abc this leads to /s/designs/abc/1.jpg. The ampersand is an entity because
  // the text lands in an HTML attribute; dataset.print returns it decoded.
  const print = `../designs/${encodeURIComponent(design.encryptedDesignId)}/1.jpg?v=${version}&amp;w=1200`;
  // The canvas must stand before the script, which looks for it at once. Without touch-action:none
  // a drag would scroll on touch screens and cut off the pointermove events.
  const html = `<!doctype html><meta name="viewport" content="width=device-width"><title>3D</title>
<style>body{margin:0;background:#f7f7f7;touch-action:none}canvas{display:block;width:100vw;height:100vh}</style>
<body data-print="${print}"><canvas></canvas><script>${SCRIPT}</script>`;
  return { bytes: Buffer.from(html), type: 'text/html; charset=utf-8' };
}
