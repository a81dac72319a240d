#include terrain
float ridge(vec2 p) {
  // Steep on the lee side, gentle against the wind.
  p += 0.9 * vec2(fbm(p * 0.35, 3), fbm(p * 0.35 + 9.0, 3));
  float x = fract(p.x * 0.5 + 0.35 * noise(p * 0.4)), h = x < 0.72 ? x / 0.72 : (1.0 - x) / 0.28;
  return mix(h, h * h * (3.0 - 2.0 * h), 0.75) * (0.45 + 0.75 * noise(p * vec2(0.5, 0.33) + 3.0));
}
float ground(vec2 p, int octaves) {
  float h = 2.6 * ridge(p * 0.16 + 2.0) + 0.75 * ridge(TURN * p * 0.33 + 7.0) + 0.9 * noise(p * 0.05);
  if (octaves > 8) h += 0.004 * sin(p.x * 34.0 + 9.0 * fbm(p * 0.9, 3) + 3.0 * p.y);
  return h;
}
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(-72.0, 13.0);
  vec3 ro = vec3(4.0, 0, -2.0);
  ro.y = ground(ro.xz, 4) + 2.6;
  vec3 rd = look(ro, ro + vec3(0.25, -0.10, 1), uv, 1.75);
  vec3 sky = atmosphere(rd, sun, 1.2) * 1.5;
  float t = marchGround(ro, rd, 0.05, 260.0, 6.0);
  if (t < 0.0) return sky;
  vec3 p = ro + rd * t;
  vec3 n = groundNormal(p.xz, 0.004 + 0.0012 * t, t < 40.0 ? 9 : 8);
  float lit = max(dot(n, sun), 0.0);
  if (lit > 0.0) lit *= groundShadow(p + vec3(0, 0.02, 0), sun, 0.1, 6.0);
  vec3 sand = mix(vec3(0.62, 0.36, 0.18), vec3(0.72, 0.46, 0.25), fbm(p.xz * 0.6, 3)) * (0.93 + 0.14 * hash(p.xz * 190.0));
  // Footprints along a crest.
  vec3 c = sand * (sunlight(sun) * 1.25 * lit + vec3(0.26, 0.33, 0.50) * (0.5 + 0.5 * n.y) + vec3(0.22, 0.12, 0.06));
  vec3 haze = mix(vec3(0.62, 0.60, 0.66), vec3(1.3, 0.85, 0.5), pow(max(dot(rd, sun), 0.0), 4.0));
  return mix(c, haze, 1.0 - exp(-t * 0.0055));
}
