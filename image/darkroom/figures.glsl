// Flat figures in metres, feet at the origin: distance to their outline.
float limb(vec2 p, vec2 a, vec2 b, float ra, float rb) {
  vec2 d = b - a;
  float h = clamp(dot(p - a, d) / dot(d, d), 0.0, 1.0);
  return length(p - a - d * h) - mix(ra, rb, h);
}
float ellipse(vec2 p, vec2 c, vec2 r) { p -= c; return (length(p / r) - 1.0) * min(r.x, r.y); }
// Someone seen from behind, walking: `stride` -1..1, hands at `left` and `right`.
float walker(vec2 p, float stride, vec2 left, vec2 right, float dress, float hair) {
  if (length(p - vec2(0, 0.9)) > 1.5) return length(p - vec2(0, 0.9)) - 1.3;
  float d = ellipse(p, vec2(0.0, 1.64), vec2(0.088, 0.118));
  d = smin(d, limb(p, vec2(0, 1.54), vec2(0, 1.44), 0.05, 0.06), 0.04);
  d = smin(d, limb(p, vec2(-0.12, 1.41), vec2(0.12, 1.41), 0.055, 0.055), 0.07);
  d = smin(d, limb(p, vec2(0, 1.31), vec2(0, 1.0), 0.14, 0.118), 0.06);
  d = smin(d, ellipse(p, vec2(0, 0.93), vec2(0.165, 0.12)), 0.06);
  vec2 el = mix(vec2(-0.155, 1.38), left, 0.5) + vec2(-0.02, 0.0), er = mix(vec2(0.155, 1.38), right, 0.5) + vec2(0.02, 0.0);
  d = smin(d, min(limb(p, vec2(-0.15, 1.40), el, 0.052, 0.042), limb(p, el, left, 0.04, 0.026)), 0.03);
  d = smin(d, min(limb(p, vec2(0.15, 1.40), er, 0.052, 0.042), limb(p, er, right, 0.04, 0.026)), 0.03);
  d = min(d, min(ellipse(p, left, vec2(0.03, 0.05)), ellipse(p, right, vec2(0.03, 0.05))));
  float lift = 0.07 * abs(stride);
  vec2 kl = vec2(-0.085 - 0.02 * stride, 0.5), kr = vec2(0.085 - 0.02 * stride, 0.5 + lift * 0.5);
  vec2 fl = vec2(-0.09 - 0.05 * stride, 0.05), fr = vec2(0.08 - 0.06 * stride, 0.05 + lift);
  d = smin(d, min(limb(p, vec2(-0.08, 0.9), kl, 0.088, 0.058), limb(p, kl, fl, 0.058, 0.036)), 0.03);
  d = smin(d, min(limb(p, vec2(0.08, 0.9), kr, 0.088, 0.058), limb(p, kr, fr, 0.058, 0.036)), 0.03);
  d = min(d, min(limb(p, fl, fl + vec2(-0.03, -0.02), 0.035, 0.03), limb(p, fr, fr + vec2(0.035, -0.02), 0.035, 0.03)));
  if (dress > 0.0) {
    float k = (1.05 - p.y) / dress, w = 0.13 + 0.17 * k + 0.012 * sin(p.x * 60.0) * k;
    d = min(d, max(abs(p.x - 0.03 * k * k) - w, max(p.y - 1.1, 1.05 - dress - 0.02 * sin(p.x * 22.0) - p.y)));
  }
  if (hair > 0.0) d = smin(d, limb(p, vec2(0, 1.66), vec2(0.02, 1.66 - hair), 0.095, 0.075), 0.03);
  return d;
}
// A jump with arms and legs thrown out.
float jumper(vec2 p) {
  if (length(p - vec2(0, 1)) > 1.5) return length(p - vec2(0, 1)) - 1.3;
  float d = ellipse(p, vec2(0.02, 1.66), vec2(0.09, 0.118));
  d = smin(d, limb(p, vec2(0, 1.55), vec2(0, 1.42), 0.05, 0.07), 0.04);
  d = smin(d, limb(p, vec2(0, 1.36), vec2(-0.02, 0.98), 0.165, 0.125), 0.07);
  d = smin(d, min(limb(p, vec2(-0.15, 1.4), vec2(-0.34, 1.62), 0.05, 0.04), limb(p, vec2(-0.34, 1.62), vec2(-0.42, 1.9), 0.038, 0.027)), 0.03);
  d = smin(d, min(limb(p, vec2(0.15, 1.4), vec2(0.38, 1.55), 0.05, 0.04), limb(p, vec2(0.38, 1.55), vec2(0.56, 1.78), 0.038, 0.027)), 0.03);
  d = smin(d, min(limb(p, vec2(-0.07, 0.94), vec2(-0.33, 0.68), 0.095, 0.062), limb(p, vec2(-0.33, 0.68), vec2(-0.24, 0.3), 0.06, 0.036)), 0.03);
  d = smin(d, min(limb(p, vec2(0.05, 0.94), vec2(0.31, 0.75), 0.095, 0.062), limb(p, vec2(0.31, 0.75), vec2(0.6, 0.52), 0.06, 0.036)), 0.03);
  d = min(d, min(limb(p, vec2(-0.24, 0.3), vec2(-0.33, 0.24), 0.036, 0.028), limb(p, vec2(0.6, 0.52), vec2(0.68, 0.6), 0.036, 0.028)));
  return d;
}
float bird(vec2 p, float flap) {
  float wing = abs(p.x);
  float y = p.y - flap * (0.35 * sqrt(wing) - 0.55 * wing * wing);
  return max(abs(y) - 0.045 * (1.0 - wing * 1.3), wing - 0.7);
}
