#ifndef FIREWORKS
#define FIREWORKS 0
#endif
#include sea
// A city across the water after sunset. Directions stand for places: x sideways, y up.
vec3 dusk(vec2 q) {
  vec3 c = mix(vec3(1.05, 0.50, 0.30), vec3(0.42, 0.28, 0.42), smoothstep(0.0, 0.13, q.y));
  c = mix(c, vec3(0.055, 0.085, 0.20), smoothstep(0.06, 0.42, q.y)) * 0.62;
  if (FIREWORKS == 1) c = mix(vec3(0.10, 0.075, 0.12), vec3(0.012, 0.016, 0.04), smoothstep(0.0, 0.4, q.y));
  float streak = fbm(vec2(q.x * 2.2, q.y * 15.0) + 3.0, 5);
  return mix(c, c * 0.55 + vec3(0.10, 0.05, 0.07) * float(1 - FIREWORKS), smoothstep(0.48, 0.72, streak));
}
vec3 burst(vec2 q, vec2 at, float r, vec3 tint, float id) {
  vec2 d = q - at;
  d.y += 0.22 * dot(d, d) / r; // sparks fall
  float l = length(d) / r, spin = atan(d.y, d.x) / (2.0 * PI);
  vec3 c = tint * 0.055 * exp(-3.2 * l);
  if (l > 1.15) return c;
  for (int s = 0; s < 3; s++) {
    float S = float(s), a = spin * (61.0 + 12.0 * S) + S * 0.37, ray = floor(a), f = abs(fract(a) - 0.5 + 0.5 * (hash1(ray + id * 9.0 + S) - 0.5));
    float reach = (0.98 - 0.27 * S) * (0.78 + 0.25 * hash1(ray + id * 71.0 + S * 13.0)), along = l / reach;
    float line = smoothstep(0.085, 0.0, f * l) * smoothstep(0.25, 0.9, along) * smoothstep(1.0, 0.96, along);
    float sparkle = 0.25 + 1.5 * pow(noise(vec2(ray * 7.0 + id, along * 46.0)), 3.0);
    c += mix(tint, vec3(1.6, 1.3, 1.0), 0.35 * smoothstep(0.8, 1.0, along)) * line * sparkle * 1.5;
  }
  return c;
}
vec3 city(vec2 q) {
  vec3 c = dusk(q);
  if (FIREWORKS == 1) {
    c += burst(q, vec2(-0.17, 0.275), 0.135, vec3(1.6, 0.75, 0.25), 1.0) + burst(q, vec2(0.13, 0.33), 0.16, vec3(1.5, 0.35, 0.45), 2.0);
    c += burst(q, vec2(0.31, 0.205), 0.085, vec3(0.4, 0.8, 1.5), 3.0) + burst(q, vec2(-0.37, 0.17), 0.075, vec3(0.5, 1.3, 0.6), 4.0) + burst(q, vec2(0.0, 0.17), 0.06, vec3(1.5, 1.2, 0.8), 5.0);
  }
  for (int l = 0; l < 4; l++) {
    float L = float(l), w = mix(0.030, 0.046, L / 3.0), x = q.x + L * 0.317, i = floor(x / w), h0 = hash1(i * 1.31 + L * 57.0);
    float middle = (i + 0.5) * w - L * 0.317, centre = exp(-7.0 * pow(middle + 0.04, 2.0));
    float h = (0.035 + 0.020 * h0) * (1.4 - L * 0.22) + 0.155 * pow(h0, 3.5) * centre * (1.15 - 0.27 * L) + 0.03 * centre * (1.0 - L / 3.0);
    float f = fract(x / w), wide = 0.80 + 0.18 * hash1(i + 9.0);
    // Towers step back towards the top.
    float top = h * (1.0 - 0.16 * smoothstep(0.27, 0.30, abs(f - 0.5)) * step(0.5, hash1(i + 4.0)));
    float spire = h0 > 0.80 ? max(abs(f - 0.5) - 0.02, q.y - top * 1.24) : 1.0;
    bool inside = (q.y < top && abs(f - 0.5) < 0.5 * wide) || spire < 0.0;
    if (!inside) continue;
    vec3 wall = mix(vec3(0.12, 0.10, 0.16), vec3(0.022, 0.024, 0.040), L / 3.0) * (FIREWORKS == 1 ? 0.45 : 1.0);
    wall += vec3(0.20, 0.09, 0.05) * smoothstep(0.14, 0.0, q.y) * (1.0 - L / 3.0) * float(1 - FIREWORKS);
    vec2 g = vec2(f * wide * (8.0 + 5.0 * hash1(i + 2.0)), q.y / 0.0044), k = floor(g);
    vec2 e = abs(fract(g) - 0.5);
    float awake = hash1(i * 2.3 + 6.0 + L), on = step(mix(0.97, 0.55, awake * awake), hash(k + vec2(i * 13.0, L * 7.0)));
    on = max(on, step(0.965, hash(vec2(k.y, i + L * 3.0))) * 0.55); // a floor where everybody still works
    float pane = smoothstep(0.38, 0.30, e.x) * smoothstep(0.36, 0.26, e.y) * step(q.y, top - 0.004);
    vec3 lamp = mix(vec3(1.5, 0.82, 0.36), vec3(1.1, 1.05, 0.95), hash(k + 5.0 + i)) * (0.35 + 1.1 * hash(k + i));
    c = wall + lamp * on * pane * (0.30 + 0.24 * L);
    if (spire < 0.0 && q.y > top * 1.22) c += vec3(3.0, 0.2, 0.1);
  }
  // Lamps along the quay.
  float a = q.x / 0.021, d = length(vec2((fract(a) - 0.5) * 0.021, q.y - 0.0065));
  c += vec3(2.2, 1.25, 0.5) * (smoothstep(0.0017, 0.0007, d) * 2.0 + 0.10 * exp(-d * 330.0));
  if (q.y < 0.0042) c = vec3(0.03, 0.026, 0.03) + vec3(0.35, 0.19, 0.08) * exp(-40.0 * abs(fract(a) - 0.5) * 0.1);
  return c;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0, 3.0, 0), rd = look(ro, vec3(0, 3.0 + (FIREWORKS == 1 ? 12.5 : 5.0), 100), uv, FIREWORKS == 1 ? 3.0 : 4.6);
  if (rd.y > -0.0015) return city(vec2(rd.x / rd.z, rd.y / rd.z + 0.0015));
  float t = -ro.y / rd.y;
  vec3 p = ro + rd * t, n = waveNormal(p.xz * vec2(1.2, 1.6), 0.03, 0.14, 8);
  n = normalize(vec3(n.x * 0.35, n.y, n.z) + vec3(0.004, 0, 0.03) * (vec3(rnd(), rnd(), rnd()) - 0.5));
  vec3 r = reflect(rd, n);
  r.y = abs(r.y);
  float f = 0.05 + 0.95 * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
  return mix(vec3(0.008, 0.012, 0.025), city(vec2(r.x / r.z, r.y / r.z)), clamp(0.14 + f, 0.0, 0.93));
}
