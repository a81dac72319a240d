#include terrain
const float ROW = 1.45;
float ground(vec2 p, int octaves) {
  float hill = 1.9 * noise(p * 0.022 + 3.0) + 0.5 * noise(p * 0.06);
  float r = fract(p.x / ROW) - 0.5, bush = sqrt(max(1.0 - pow(abs(r) / 0.40, 2.0), 0.0));
  float far = smoothstep(150.0, 60.0, p.y);
  float h = hill + 0.62 * bush * far;
  if (octaves > 3) h += (0.13 * noise(p * vec2(4.5, 3.0)) + 0.15 * noise(p * 13.0)) * smoothstep(0.02, 0.3, bush) * far;
  if (octaves > 8) h += 0.16 * pow(noise(p * 31.0), 2.0) * smoothstep(0.1, 0.4, bush) * far;
  return h;
}
vec3 withTree(vec3 ro, vec3 rd, vec3 sun, vec3 c, float t) {
  for (int k = 0; k < 3; k++) {
    float z = k == 0 ? 92.0 : 128.0 + 9.0 * float(k), X = k == 0 ? 13.5 : k == 1 ? -31.0 : -24.0, S = k == 0 ? 1.0 : 0.9;
    float tt = (z - ro.z) / rd.z;
    if (t > 0.0 && tt > t) continue;
    vec2 p = ((ro + rd * tt).xy - vec2(X, ground(vec2(X, z), 1) - 0.3)) / S;
    float crown = 1e3;
    for (int i = 0; i < 7; i++) {
      vec2 o = vec2((hash1(float(i) + 2.0 + float(k)) - 0.5) * 5.4, 4.7 + 2.9 * hash1(float(i) + 11.0 + float(k)));
      crown = min(crown, length((p - o) * vec2(1.0, 1.12)) - 1.75);
    }
    crown += 1.15 * (fbm(p * 1.9, 4) - 0.5);
    float trunk = max(abs(p.x - 0.1 * sin(p.y)) - 0.28 + 0.02 * p.y, abs(p.y - 2.2) - 2.4);
    float leaf = smoothstep(0.12, -0.22, crown) * smoothstep(0.30, 0.46, fbm(p * 5.5, 3) + 0.3 * smoothstep(0.0, -1.2, crown));
    float d = max(leaf, smoothstep(0.05, -0.05, trunk));
    vec3 ink = mix(vec3(0.035, 0.040, 0.022), vec3(0.34, 0.22, 0.08), smoothstep(-0.9, 0.1, crown) * 0.65 * smoothstep(2.5, -2.5, p.x + 0.4));
    c = mix(c, mix(ink, vec3(0.95, 0.62, 0.45), 0.16 + 0.12 * float(k > 0)), d);
  }
  return c;
}
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(-13.0, 5.5), ro = vec3(0.0, 0, 0.0);
  ro.y = ground(vec2(0.0, 2.0), 1) + 2.35;
  ro.x = ROW * 0.0 + 0.02;
  vec3 rd = look(ro, ro + vec3(0.03, -0.085, 1), uv, 1.75);
  vec3 sky = atmosphere(rd, sun, 1.1) * 1.5;
  float streak = fbm(rd.xz / (rd.y + 0.07) * vec2(0.45, 1.5) + 1.0, 6);
  sky = mix(sky, mix(vec3(0.80, 0.42, 0.40), vec3(2.3, 1.15, 0.6), pow(max(dot(rd, sun), 0.0), 8.0)), smoothstep(0.48, 0.75, streak) * 0.75 * smoothstep(0.0, 0.08, rd.y));
  sky += vec3(22, 12, 5) * smoothstep(0.99985, 0.9999, dot(rd, sun));
  float t = marchGround(ro, rd, 0.3, 330.0, 4.5);
  if (t < 0.0) return withTree(ro, rd, sun, sky, -1.0);
  vec3 p = ro + rd * t, n = groundNormal(p.xz, 0.02 + 0.0015 * t, 9);
  float r = fract(p.x / ROW) - 0.5, bush = smoothstep(0.43, 0.33, abs(r)) * smoothstep(150.0, 110.0, p.z);
  float spike = noise(p.xz * vec2(34.0, 22.0)), h = noise(p.xz * 9.0);
  vec3 flower = mix(vec3(0.16, 0.085, 0.30), vec3(0.50, 0.30, 0.66), spike) * (0.65 + 0.6 * h);
  flower = mix(flower, vec3(0.10, 0.14, 0.06), smoothstep(0.26, 0.42, abs(r)) * 0.75);
  vec3 soil = mix(vec3(0.26, 0.17, 0.11), vec3(0.40, 0.29, 0.20), fbm(p.xz * 4.0, 4));
  vec3 far = mix(vec3(0.10, 0.14, 0.05), vec3(0.26, 0.26, 0.09), noise(p.xz * 0.12));
  vec3 c = mix(mix(soil, far, smoothstep(110.0, 150.0, p.z)), flower, bush);
  float lit = max(dot(n, sun), 0.0);
  float back = pow(max(dot(rd, sun), 0.0), 3.0) * bush * (0.3 + 0.7 * smoothstep(0.3, 0.0, abs(r)));
  c *= sunlight(sun) * (0.9 * lit + 0.45 * back) + vec3(0.46, 0.44, 0.62) * (0.45 + 0.55 * n.y) + vec3(0.28, 0.15, 0.10);
  vec3 haze = mix(vec3(0.62, 0.48, 0.55), vec3(1.9, 1.05, 0.6), pow(max(dot(rd, sun), 0.0), 6.0));
  c = mix(c, haze, 1.0 - exp(-t * 0.0065));
  return withTree(ro, rd, sun, c, t);
}
