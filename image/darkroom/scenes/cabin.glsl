#include solid
// A cabin in the snow at the blue hour.
float drifts(vec2 p) { return 0.55 * noise(p * 0.16 + 2.0) + 0.16 * noise(p * 0.55) + 0.03 * noise(p * 2.1) - 0.4 + 0.045 * max(p.y - 3.0, 0.0) * smoothstep(2.0, 9.0, abs(p.x)); }
vec3 home(vec3 p) { p -= vec3(1.15, 0.02, 2.0); p.xz = rot(0.42) * p.xz; return p; }
float walls(vec3 p) { return max(box(p - vec3(0, 0.9, 0), vec3(1.5, 1.0, 1.2), 0.01), (p.y - 2.55 + abs(p.z) * 0.92) * 0.73) - 0.025 * abs(sin(p.y * 15.0)); }
float roof(vec3 p) { return max(max(abs(p.y - 2.66 + abs(p.z) * 0.92) * 0.73 - 0.045, abs(p.x) - 1.85), abs(p.z) - 1.75); }
float cover(vec3 p) { float h = 0.13 + 0.03 * noise(p.xz * 2.2); return max(max(abs(p.y - 2.70 - h + abs(p.z) * 0.90) * 0.74 - h, abs(p.x) - 1.88), abs(p.z) - 1.77) - 0.03; }
float chimney(vec3 p) { return box(p - vec3(0.75, 2.75, -0.45), vec3(0.19, 0.55, 0.19), 0.02); }
float firs(vec3 p, out float snowy) {
  float d = 1e3;
  snowy = 0.0;
  for (int i = 0; i < 15; i++) {
    float k = float(i);
    vec2 at = vec2((hash1(k * 3.7 + 1.0) - 0.5) * 17.0, 5.0 + 7.5 * hash1(k * 5.9 + 2.0));
    if (i == 0) at = vec2(-2.9, 1.7);
    if (i == 1) at = vec2(4.5, 2.4);
    if (i == 2) at = vec2(-4.6, 3.9);
    float far = length(p.xz - at) - 1.5;
    if (far > 0.4) { d = min(d, far); continue; }
    float tall = 2.6 + 2.3 * hash1(k + 12.0);
    vec3 q = p - vec3(at.x, drifts(at), at.y);
    float y = clamp(q.y / tall, 0.0, 1.0), tier = fract(y * 7.0 - 0.15 * noise(q.xz * 3.0)), a = atan(q.x, q.z);
    float r = (1.0 - y) * 1.10 * (0.58 + 0.42 * (1.0 - tier)) * (0.86 + 0.14 * sin(a * 9.0 + k + floor(y * 7.0) * 2.0));
    float e = max((length(q.xz) - r) * 0.55, max(q.y - tall, 0.25 - q.y));
    if (e < d) { d = e; snowy = smoothstep(0.35, 0.95, tier + 0.3 * noise(q * 3.0)); }
  }
  return d;
}
float map(vec3 p) {
  float s;
  if (p.y > 5.4) return p.y - 5.0;
  vec3 h = home(p);
  float house = length(h - vec3(0, 1.3, 0)) - 2.9;
  if (house < 0.3) house = min(min(walls(h), roof(h)), min(cover(h), chimney(h)));
  return min(min((p.y - drifts(p.xz)) * 0.85, house), firs(p, s));
}
vec3 around(vec3 rd) { return mix(vec3(0.44, 0.36, 0.46), vec3(0.085, 0.155, 0.36), smoothstep(-0.02, 0.55, rd.y)) * 0.85; }
Stuff stuff(vec3 p, vec3 n) {
  vec3 h = home(p);
  float d = map(p) + 0.004, s, tree = firs(p, s);
  // Light from the windows lies on the snow.
  vec3 w = h - vec3(-0.1, 0.75, -1.4);
  vec3 warm = vec3(1.9, 0.82, 0.22) * 0.85 * smoothstep(0.4, -0.4, h.z + 1.0) * max(0.25 + n.y, 0.0) / (0.9 + dot(w, w) * 1.0);
  if (tree < d) {
    vec3 c = mix(vec3(0.020, 0.042, 0.042), vec3(0.78, 0.82, 0.90), s * smoothstep(-0.1, 0.45, n.y));
    return Stuff(c, 0.0, 1.0, c * warm * 0.6);
  }
  if (min(cover(h), p.y - drifts(p.xz)) < d && cover(h) < d) return Stuff(vec3(0.84, 0.87, 0.93), 0.0, 1.0, vec3(0));
  if (chimney(h) < d) return Stuff(vec3(0.20, 0.15, 0.13), 0.0, 1.0, vec3(0));
  if (roof(h) < d) return Stuff(vec3(0.10, 0.07, 0.055), 0.0, 1.0, vec3(0));
  if (walls(h) < d) {
    vec3 wood = mix(vec3(0.115, 0.060, 0.036), vec3(0.25, 0.14, 0.085), noise(h * vec3(2.0, 24.0, 2.0)));
    vec2 q = abs(h.z) > 1.15 ? vec2(h.x, h.y) : vec2(h.z + 9.0, h.y);
    float pane = 1.0, frame = 1.0, bars = 1.0;
    for (int i = 0; i < 3; i++) {
      vec2 at = i == 0 ? vec2(-0.85, 1.0) : i == 1 ? vec2(0.85, 1.0) : vec2(9.0, 1.05);
      vec2 e = abs(q - at) - vec2(0.30, 0.34);
      float m = max(e.x, e.y);
      pane = min(pane, m); frame = min(frame, abs(m - 0.03));
      if (m < 0.0) bars = min(abs(q.x - at.x), abs(q.y - at.y));
    }
    vec2 door = abs(q - vec2(0.0, 0.72)) - vec2(0.27, 0.72);
    if (abs(h.z) > 1.15 && max(door.x, door.y) < 0.0) wood = vec3(0.26, 0.055, 0.04);
    if (pane < 0.0) return Stuff(vec3(0.02), 0.0, 1.0, bars < 0.018 ? vec3(0.25, 0.1, 0.03) : vec3(3.6, 1.75, 0.55) * (0.7 + 0.5 * noise(q * 3.0)));
    if (frame < 0.032) wood = vec3(0.62, 0.58, 0.54);
    return Stuff(wood, 0.0, 1.0, wood * warm * 0.35);
  }
  vec3 snow = vec3(0.86, 0.89, 0.95);
  return Stuff(snow, 0.0, 1.0, snow * warm);
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(-1.1, 1.35, -7.6), rd = look(ro, vec3(0.35, 1.42, 2.0), uv, 2.35);
  vec3 c = around(rd) * 1.15;
  float x = rd.x / rd.z, y = rd.y / rd.z;
  float h = 0.10 + 0.24 * (fbm(vec2(x * 2.2 + 3.0, 1.0), 6) - 0.35);
  c = mix(c, mix(vec3(0.20, 0.24, 0.38), vec3(0.40, 0.38, 0.50), smoothstep(0.45, 0.62, fbm(vec2(x * 12.0, y * 18.0), 5))), smoothstep(0.002, -0.002, y - h));
  // Smoke from the chimney.
  vec2 q = vec2(x - 0.245 - 0.35 * max(y - 0.26, 0.0), y - 0.26);
  c += vec3(0.20, 0.19, 0.24) * smoothstep(0.02 + 0.16 * q.y, 0.0, abs(q.x + 0.03 * noise(vec2(q.y * 20.0, 1.0)))) * smoothstep(0.0, 0.02, q.y) * smoothstep(0.28, 0.0, q.y) * fbm(vec2(q.x * 26.0, q.y * 15.0), 4) * 1.5;
  c = follow(ro, rd, sunFrom(-140.0, 40.0), 0.6, vec3(0.05, 0.075, 0.13), 40.0, c);
  // Snow falling.
  for (int l = 0; l < 3; l++) {
    float S = 15.0 + 13.0 * float(l);
    vec2 g = uv * S + vec2(3.0 * float(l), 0.0), k = floor(g), o = k + 0.5 + 0.6 * (hash2(k + 5.0) - 0.5);
    float r = 0.13 + 0.10 * hash(k + 2.0) - 0.02 * float(l);
    if (hash(k + float(l) * 19.0) > 0.72) c += vec3(0.24, 0.28, 0.36) * smoothstep(r, r * 0.35, length(g - o));
  }
  return c * 1.7;
}
