#ifndef EVENING
#define EVENING 0
#endif
#include terrain
#include clouds
float ground(vec2 p, int octaves) {
  p *= 0.055;
  float a = 1.0, s = 0.0;
  vec2 slope = vec2(0);
  vec2 q = p + vec2(3.7, 11.2);
  for (int i = 0; i < octaves; i++) {
    vec3 n = noised(q);
    slope += n.yz;
    s += a * n.x / (1.0 + dot(slope, slope) * 0.55);
    a *= 0.5;
    q = TURN * q * 2.0;
  }
  float valley = smoothstep(0.25, 2.2, abs(p.x - 0.1 * sin(p.y * 2.0)) + 0.35 * max(p.y - 2.6, 0.0));
  return 11.0 * s * valley * valley - 1.4 + 0.9 * valley;
}
vec3 sun;
vec3 scenery(vec3 ro, vec3 rd, vec3 sky, bool far) {
  float t = marchGround(ro, rd, 0.05, 190.0, 17.0);
  if (t < 0.0) {
    vec4 c = clouds(ro, rd, sun, sunlight(sun) * 0.5, vec3(0.42, 0.5, 0.65) * 0.8, 30.0, 42.0, 0.585, 0.06, 1.0);
    return sky * c.a + c.rgb;
  }
  vec3 p = ro + rd * t;
  vec3 n = groundNormal(p.xz, 0.002 * t + 0.002, far ? 9 : 11);
  float lit = max(dot(n, sun), 0.0);
  if (lit > 0.0) lit *= groundShadow(p + n * 0.05, sun, 0.15, 17.0);
  float detail = fbm(p.xz * 9.0, 4), broad = fbm(p.xz * 0.7, 4);
  vec3 rock = mix(vec3(0.19, 0.17, 0.155), vec3(0.34, 0.31, 0.28), detail);
  vec3 forest = mix(vec3(0.022, 0.05, 0.022), vec3(0.06, 0.10, 0.035), noise(p.xz * 22.0));
  vec3 meadow = mix(vec3(0.10, 0.14, 0.04), vec3(0.19, 0.20, 0.07), detail);
  float line = 3.4 + 2.4 * (broad - 0.5);
  vec3 c = mix(meadow, forest, smoothstep(0.42, 0.52, broad + 0.15 * (detail - 0.5)));
  c = mix(c, rock, smoothstep(0.0, 1.6, p.y - line + 2.5 * (0.82 - n.y)));
  c = mix(c, rock, smoothstep(0.72, 0.55, n.y));
  float snow = smoothstep(0.0, 2.2, p.y - 5.6 - 2.0 * (broad - 0.5)) * smoothstep(0.52, 0.74, n.y + 0.1 * detail);
  c = mix(c, vec3(0.82, 0.85, 0.9), snow);
  if (p.y < 0.16) c = mix(vec3(0.24, 0.21, 0.17), c, smoothstep(0.05, 0.16, p.y));
  vec3 light = sunlight(sun) * lit + vec3(0.32, 0.42, 0.62) * (0.55 + 0.45 * n.y) + vec3(0.25, 0.2, 0.12) * max(dot(n, normalize(vec3(-sun.x, 0.2, -sun.z))), 0.0) * 0.5;
  c *= light;
  float air = 1.0 - exp(-pow(t * 0.0125, 1.25) * exp(-max(p.y, 0.0) * 0.05));
  vec3 haze = mix(vec3(0.50, 0.62, 0.78), vec3(1.15, 0.95, 0.72), pow(max(dot(rd, sun), 0.0), 5.0)) * 0.92;
  return mix(c, haze, air);
}
vec3 shade(vec2 uv) {
  sun = EVENING == 1 ? sunFrom(64.0, 7.5) : sunFrom(-58.0, 21.0);
  vec3 ro = vec3(1.5, 0.62, -6.0), at = EVENING == 1 ? vec3(-6.5, 2.5, 12.0) : vec3(-0.6, 2.4, 12.0);
  vec3 rd = look(ro, at, uv, 2.3);
  vec3 sky = atmosphere(rd, sun, 0.6) * 1.1;
  float water = -ro.y / rd.y;
  float t = marchGround(ro, rd, 0.05, 190.0, 17.0);
  if (rd.y < 0.0 && (t < 0.0 || t > water)) {
    vec3 p = ro + rd * water;
    float calm = 0.35 + 0.65 * smoothstep(0.4, 0.65, noise(vec2(p.x * 0.16, p.z * 0.5)));
    float e = 0.02 + water * 0.002;
    vec2 q = p.xz * vec2(5.0, 9.0);
    float h = fbm(q, 4);
    vec2 d = vec2(fbm(q + vec2(0.2, 0), 4) - h, fbm(q + vec2(0, 0.2), 4) - h) * 5.0;
    vec3 n = normalize(vec3(-d.x * 0.022 * calm, 1.0, -d.y * 0.05 * calm));
    vec3 r = reflect(rd, n);
    r.y = abs(r.y) + 0.002;
    float fresnel = 0.04 + 0.96 * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
    vec3 mirrored = scenery(p, normalize(r), atmosphere(r, sun, 0.6) * 1.1, true);
    float depth = max(-ground(p.xz, 6), 0.0);
    vec3 bed = mix(vec3(0.16, 0.15, 0.11), vec3(0.012, 0.055, 0.06), 1.0 - exp(-depth * 5.0)) * 1.3;
    vec3 c = mix(bed, mirrored * 0.94, clamp(fresnel * 1.15 + 0.12, 0.0, 1.0));
    return mix(c, vec3(0.55, 0.65, 0.76), 1.0 - exp(-water * 0.006));
  }
  return scenery(ro, rd, sky, false);
}
