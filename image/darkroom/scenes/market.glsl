#include figures
// An old street in the evening: walls, awnings, stalls and strings of lamps, as planes along the way.
vec3 wallOf(float k) {
  float h = fract(k * 0.618);
  return h < 0.25 ? vec3(0.52, 0.34, 0.20) : h < 0.5 ? vec3(0.56, 0.42, 0.30) : h < 0.75 ? vec3(0.50, 0.25, 0.17) : vec3(0.55, 0.49, 0.42);
}
const vec3 LAMP = vec3(2.6, 1.45, 0.55);
vec3 lampLight(vec3 p) { // light from the strings above and the stalls beside
  float k = floor(p.z / 4.0 + 0.5) * 4.0;
  vec3 d = p - vec3(clamp(p.x, -2.6, 2.6), 3.7, k);
  return LAMP * (1.7 / (1.6 + dot(d, d)));
}
vec3 facade(vec2 q, float side, float x) { // q = along the street, height
  const float W = 4.6;
  float i = floor(q.x / W) + side * 40.0, u = fract(q.x / W) * W;
  vec3 c = wallOf(i) * (0.6 + 0.6 * fbm(q * vec2(0.8, 0.6) + i, 5)) * (0.85 + 0.3 * noise(q * 13.0));
  float f = floor((q.y - 0.4) / 2.9), y = q.y - 0.4 - f * 2.9 - 1.55, cx = abs(fract(u / W * 2.0) - 0.5) * W * 0.5;
  vec3 glow = vec3(0);
  if (f > 0.5) {
    float d = max(cx - 0.44, abs(y) - 0.80);
    float shutter = max(max(0.47 - cx, cx - 0.90), abs(y) - 0.82);
    if (shutter < 0.0) c = mix(vec3(0.08, 0.15, 0.13), vec3(0.14, 0.24, 0.20), step(0.4, fract(q.y * 13.0))) * 0.9;
    if (d < 0.08) c = vec3(0.42, 0.38, 0.33);
    if (d < 0.0) {
      c = vec3(0.035, 0.045, 0.06);
      if (hash(vec2(floor(u / W * 2.0) + f * 7.0, i)) > 0.5) glow = vec3(1.5, 0.82, 0.34) * (0.45 + 0.35 * noise(vec2(q.x * 3.0, q.y * 2.0)));
      if (min(cx, abs(y - 0.2)) < 0.03) { c = vec3(0.30); glow = vec3(0); }
    }
    if (abs(y + 0.95) < 0.05 && cx < 0.6) c = vec3(0.4);
  }
  vec3 p = vec3(x, q.y, q.x);
  vec3 dusk = vec3(0.11, 0.12, 0.20) * (0.5 + q.y * 0.07);
  return c * (dusk + lampLight(p) * 0.9) + glow;
}
vec3 goods(vec2 q, float side) { // heaps of fruit in crates, seen from the street
  float crate = floor(q.x / 0.62) + side * 50.0, h = hash1(crate + 3.0);
  vec3 tint = h < 0.2 ? vec3(0.85, 0.36, 0.03) : h < 0.4 ? vec3(0.70, 0.05, 0.035) : h < 0.55 ? vec3(0.85, 0.66, 0.07) : h < 0.75 ? vec3(0.22, 0.42, 0.06) : h < 0.88 ? vec3(0.30, 0.06, 0.16) : vec3(0.62, 0.42, 0.20);
  if (q.y < 0.78) return vec3(0.23, 0.13, 0.07) * (0.6 + 0.4 * step(0.14, fract(q.y * 7.0))) * (0.7 + 0.5 * noise(q * vec2(3.0, 30.0)));
  vec2 g = q * 11.5, k = floor(g);
  k.x += 0.0; vec2 f = fract(g + vec2(0.5 * mod(k.y, 2.0), 0)) - 0.5;
  float r = length(f);
  float edge = abs(fract(q.x / 0.62) - 0.5);
  vec3 c = tint * (0.85 + 0.3 * hash(k)) * (1.25 - 1.5 * r * r - 0.55 * f.y * -1.0) ;
  c = mix(c, tint * 0.15, smoothstep(0.42, 0.56, r));
  return edge > 0.46 ? vec3(0.20, 0.12, 0.07) : c;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0.15, 1.62, 0), at = vec3(0.05, 2.02, 12);
  vec3 rd = look(ro, at, uv, 1.72);
  lens(ro, rd, at, 0.035, 7.5);
  const float HALF = 4.1;
  vec3 c = mix(vec3(0.95, 0.50, 0.34), vec3(0.10, 0.16, 0.34), smoothstep(0.02, 0.62, rd.y)) * 0.75;
  float end = 62.0, best = 1e9;
  float tw = (sign(rd.x) * HALF - ro.x) / rd.x;
  vec3 hit = ro + rd * tw;
  float tall = 9.5 + 3.5 * hash1(floor(hit.z / 4.6) + sign(rd.x) * 40.0);
  if (hit.z < end && hit.y < tall && hit.y > 0.0) { best = tw; c = facade(hit.zy, sign(rd.x), hit.x); }
  // A church closes the street.
  float te = (end - ro.z) / rd.z;
  vec3 e = ro + rd * te;
  if (te < best) {
    float tower = max(abs(e.x - 0.5) - 2.6, e.y - 21.0), spire = max(abs(e.x - 0.5) - 2.6 * (1.0 - (e.y - 21.0) / 11.0), abs(e.y - 26.0) - 5.2), nave = max(abs(e.x) - 5.0, e.y - 10.0);
    if (min(min(tower, spire), nave) < 0.0) {
      best = te;
      c = mix(vec3(0.24, 0.17, 0.19), vec3(0.42, 0.25, 0.20), e.y / 32.0);
      if (max(abs(abs(e.x - 0.5) - 0.9) - 0.4, abs(e.y - 17.0) - 1.6) < 0.0) c *= 0.4;
      if (length(e.xy - vec2(0.5, 13.0)) < 1.15) c = vec3(1.5, 1.0, 0.5);
    }
  }
  float tg = -ro.y / rd.y;
  if (rd.y < 0.0 && tg < best) {
    best = tg;
    vec3 p = ro + rd * tg;
    // Setts, polished by many feet.
    vec2 g = p.xz * vec2(5.0, 6.5); g.x += 0.5 * mod(floor(g.y), 2.0);
    vec2 f = abs(fract(g) - 0.5);
    float joint = smoothstep(0.5, 0.40, max(f.x, f.y)), h = hash(g);
    vec3 stone = mix(vec3(0.10, 0.09, 0.085), vec3(0.24, 0.21, 0.185), h) * (0.3 + 0.7 * joint);
    float mirror = pow(1.0 - max(-rd.y, 0.0), 5.0) * 0.55 * joint + 0.02;
    vec3 r = normalize(reflect(rd, normalize(vec3(0.10 * (h - 0.5) + 0.05 * (rnd() - 0.5), 1.0, 0.16 * (hash(g + 9.0) - 0.5) + 0.10 * (rnd() - 0.5)))));
    float ts = (sign(r.x) * HALF - p.x) / r.x;
    vec3 s = p + r * ts;
    vec3 m = s.z < end && s.y < 11.0 ? facade(s.zy, sign(r.x), s.x) + LAMP * 0.5 * smoothstep(1.3, 0.0, abs(s.y - 2.0)) : vec3(0.75, 0.42, 0.32);
    c = stone * (vec3(0.13, 0.14, 0.22) + lampLight(p)) + m * mirror;
  }
  // Stalls on both sides: crates, awning, a warm lamp underneath.
  for (int s = -1; s <= 1; s += 2) {
    float side = float(s), tx = (side * 2.25 - ro.x) / rd.x;
    vec3 p = ro + rd * tx;
    float stall = floor(p.z / 3.6), u = p.z - stall * 3.6;
    if (tx > 0.0 && tx < best && p.z < 46.0 && u < 2.9 && u > 0.0) {
      float top = 1.06 + 0.05 * sin(p.z * 10.0);
      if (p.y < top && p.y > 0.0) { best = tx; c = goods(p.zy, side) * (vec3(0.08, 0.09, 0.13) + LAMP * 0.46 * (0.45 + 0.55 * p.y)); }
      else if (abs(u - 0.05) < 0.035 || abs(u - 2.85) < 0.035) if (p.y < 2.3) { best = tx; c = vec3(0.10, 0.07, 0.05); }
    }
    // Awning: a plane falling towards the street.
    vec3 n = normalize(vec3(side * 0.42, 1.0, 0.0));
    float ta = dot(vec3(side * 2.05, 2.12, 0.0) - ro, vec3(-side * 0.42, 1.0, 0.0)) / dot(rd, vec3(-side * 0.42, 1.0, 0.0));
    p = ro + rd * ta;
    stall = floor(p.z / 3.6); u = p.z - stall * 3.6;
    float across = side * p.x;
    if (ta > 0.0 && ta < best && across > 2.05 && across < 3.9 && p.z < 46.0 && u < 3.05) {
      best = ta;
      float id = hash1(stall + side * 30.0);
      vec3 stripe = id < 0.35 ? vec3(0.62, 0.09, 0.06) : id < 0.7 ? vec3(0.10, 0.26, 0.30) : vec3(0.66, 0.40, 0.10);
      c = mix(vec3(0.78, 0.72, 0.62), stripe, step(0.5, fract(u * 2.6)));
      c *= ro.y < p.y ? LAMP * 0.62 : vec3(0.2, 0.2, 0.28) + lampLight(p);
    }
    // Its scalloped edge.
    float tv = (side * 2.05 - ro.x) / rd.x;
    p = ro + rd * tv; stall = floor(p.z / 3.6); u = p.z - stall * 3.6;
    float hang = 0.20 + 0.045 * abs(sin(u * 2.6 * PI));
    if (tv > 0.0 && tv < best && p.z < 46.0 && u < 3.05 && p.y < 2.13 && p.y > 2.13 - hang) {
      best = tv;
      float id = hash1(stall + side * 30.0);
      vec3 stripe = id < 0.35 ? vec3(0.62, 0.09, 0.06) : id < 0.7 ? vec3(0.10, 0.26, 0.30) : vec3(0.66, 0.40, 0.10);
      c = mix(vec3(0.78, 0.72, 0.62), stripe, step(0.5, fract(u * 2.6))) * (vec3(0.12, 0.12, 0.18) + lampLight(p) * 1.1);
    }
  }
  // People, far to near.
  for (int k = 13; k >= 0; k--) {
    float K = float(k), z = 6.6 + K * 1.9 + K * K * 0.06, X = (hash1(K * 3.3 + 2.0) - 0.5) * 3.1;
    if (k == 0) X = -0.62;
    if (k == 1) X = 0.95;
    float t = (z - ro.z) / rd.z;
    if (t > best) continue;
    vec3 p = ro + rd * t;
    float tall0 = 0.94 + 0.1 * hash1(K + 7.0);
    vec2 q = (p.xy - vec2(X, 0)) / tall0;
    if (abs(q.x) > 0.6 || q.y > 1.9) continue;
    bool skirt = hash1(K * 5.0 + 1.0) > 0.55;
    float d = walker(q, 1.6 * hash1(K + 15.0) - 0.8, vec2(-0.235, 0.87), vec2(0.24, 0.88), skirt ? 0.58 : 0.0, skirt ? 0.24 : 0.04);
    float bag = k % 3 == 0 ? max(abs(q.x - 0.30) - 0.10, abs(q.y - 0.70) - 0.13) : 1.0;
    vec3 coat = wallOf(K * 2.0) * vec3(0.55, 0.5, 0.75);
    if (k % 4 == 1) coat = vec3(0.40, 0.09, 0.07);
    if (k % 4 == 2) coat = vec3(0.09, 0.15, 0.24);
    vec3 wear = q.y > 1.44 ? vec3(0.10, 0.06, 0.04) : q.y > 0.93 || skirt && q.y > 0.5 ? coat : vec3(0.045, 0.05, 0.07);
    if (bag < 0.0) wear = vec3(0.45, 0.34, 0.22);
    wear *= 0.8 + 0.4 * noise(q * vec2(9.0, 5.0));
    float round0 = smoothstep(-0.030, 0.0, d);
    vec3 lit = wear * (vec3(0.12, 0.13, 0.20) + lampLight(p) * 0.42) + LAMP * 0.05 * round0 * step(d, 0.0);
    c = mix(c, lit, smoothstep(0.006, -0.006, min(d, bag)));
  }
  // Strings of lamps across the street.
  for (int k = 1; k < 13; k++) {
    float z = 4.0 * float(k), t = (z - ro.z) / rd.z;
    if (t > best) continue;
    vec3 p = ro + rd * t;
    float sag = 4.35 + 0.065 * p.x * p.x - 0.5 + 0.15 * hash1(float(k));
    float cell = 0.62, x = (fract(p.x / cell) - 0.5) * cell;
    float d = length(vec2(x, p.y - sag + 0.09));
    if (abs(p.x) < HALF) {
      c = mix(c, vec3(0.02), smoothstep(0.014, 0.006, abs(p.y - sag)) * 0.7);
      c += LAMP * (5.5 * smoothstep(0.062, 0.045, d) + 0.055 / (0.03 + d * d * 22.0) * smoothstep(0.6, 0.0, d));
    }
  }
  return mix(c, vec3(0.42, 0.26, 0.22), (1.0 - exp(-min(best, 70.0) * 0.011)) * 0.75) * 1.05;
}
