#include solid
// A cat on a white wall above the sea.
float cat(vec3 p) {
  if (length(p - vec3(0, 0.2, 0)) > 0.55) return length(p - vec3(0, 0.2, 0)) - 0.45;
  vec3 h = p - vec3(-0.035, 0.405, -0.045);
  h.xz = rot(-0.85) * h.xz;
  float d = egg(p - vec3(0.0, 0.145, 0.01), vec3(0.098, 0.155, 0.105));
  d = smin(d, egg(p - vec3(-0.005, 0.27, -0.01), vec3(0.070, 0.095, 0.074)), 0.07);
  d = smin(d, egg(p - vec3(-0.075, 0.075, -0.03), vec3(0.055, 0.082, 0.095)), 0.035);
  d = smin(d, egg(p - vec3(0.078, 0.075, -0.03), vec3(0.055, 0.082, 0.095)), 0.035);
  d = smin(d, egg(h, vec3(0.070, 0.057, 0.062)), 0.035);
  d = smin(d, egg(h - vec3(0, -0.015, -0.050), vec3(0.026, 0.020, 0.024)), 0.022);
  for (int s = -1; s <= 1; s += 2) {
    vec3 e = h - vec3(0.037 * float(s), 0.046, 0.004);
    e.xy = rot(-0.22 * float(s)) * e.xy;
    float k = clamp(e.y / 0.046 + 0.2, 0.0, 1.0);
    d = smin(d, max(length(e.xz * vec2(1.0, 1.7)) - 0.031 * (1.0 - 0.93 * k), abs(e.y) - 0.038) * 0.7, 0.014);
  }
  // The tail hangs over the edge and curls.
  vec3 a = vec3(0.07, 0.03, 0.075);
  for (int i = 1; i <= 7; i++) {
    float k = float(i) / 7.0;
    vec3 b = vec3(0.07 + 0.16 * k + 0.03 * sin(k * 5.0), 0.035 - 0.02 * k, 0.075 - 0.25 * k * (1.0 - 0.25 * k));
    b.y = k > 0.62 ? 0.02 - 0.36 * (k - 0.62) : 0.028;
    d = smin(d, rod(p, a, b, 0.019, 0.018), 0.012);
    a = b;
  }
  return d - 0.0035 * noise(p * vec3(160, 60, 160)) - 0.0025 * noise(p * 240.0);
}
float wall(vec3 p) { return box(p - vec3(0, -0.5, 0.02), vec3(4.0, 0.5, 0.17), 0.02) - 0.006 * fbm(p * 7.0, 3) - 0.0015 * noise(p * 90.0); }
float map(vec3 p) { return min(cat(p), wall(p)); }
vec3 around(vec3 rd) { return mix(vec3(0.12, 0.20, 0.30), vec3(0.62, 0.66, 0.80), smoothstep(-0.1, 0.8, rd.y)) * 0.8; }
Stuff stuff(vec3 p, vec3 n) {
  if (cat(p) < wall(p)) {
    float stripes = sin(p.y * 88.0 + 2.6 * sin(p.x * 17.0) + 5.0 * noise(p * 11.0) + 3.0 * abs(p.x) * 12.0);
    vec3 fur = mix(vec3(0.62, 0.27, 0.075), vec3(0.80, 0.46, 0.17), smoothstep(-0.35, 0.45, stripes));
    fur *= 0.72 + 0.5 * noise(p * vec3(230, 60, 230));
    return Stuff(fur, 0.0, 1.0, vec3(0));
  }
  return Stuff(mix(vec3(0.70, 0.68, 0.65), vec3(0.86, 0.85, 0.82), fbm(p * 5.0, 4)), 0.0, 1.0, vec3(0));
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(-0.42, 0.36, -1.9), at = vec3(-0.20, 0.21, 0.0);
  vec3 rd = look(ro, at, uv, 4.4), straight = rd;
  lens(ro, rd, at, 0.028, 1.9);
  vec2 q = straight.xy / straight.z;
  // Sea and sky far behind, with glitter out of focus.
  float y = q.y + 0.015;
  vec3 behind = mix(vec3(0.10, 0.24, 0.36), vec3(0.26, 0.45, 0.56), smoothstep(-0.25, 0.0, y));
  behind = mix(behind, mix(vec3(1.35, 0.93, 0.68), vec3(0.50, 0.62, 0.80), smoothstep(0.0, 0.26, y)), smoothstep(-0.02, 0.025, y));
  behind += (bokeh(q * 15.0, vec3(0), vec3(0), vec3(1.0, 0.75, 0.45), vec3(1.3, 1.1, 0.85), 0.30)) * smoothstep(0.0, -0.02, y) * smoothstep(-0.18, -0.02, y) * smoothstep(-0.2, 0.2, q.x + 0.12) * 0.8;
  return follow(ro, rd, sunFrom(52.0, 19.0), 0.07, vec3(4.6, 3.0, 1.75), 4.0, behind);
}
