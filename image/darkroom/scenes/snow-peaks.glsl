#include terrain
float ground(vec2 p, int octaves) {
  vec2 q = p * 0.052 + vec2(1.3, 4.2), slope = vec2(0);
  float a = 1.0, s = 0.0;
  for (int i = 0; i < octaves; i++) {
    vec3 n = noised(q);
    slope += n.yz;
    s += a * n.x / (1.0 + dot(slope, slope) * 0.62);
    a *= 0.5; q = TURN * q * 2.0;
  }
  return 12.0 * s * smoothstep(-6.0, 34.0, p.y) + 1.1 * noise(p * 0.12);
}
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(-76.0, 24.0), ro = vec3(7.0, 0, -8.0);
  ro.y = ground(ro.xz, 3) + 1.5;
  vec3 rd = look(ro, ro + vec3(-0.12, 0.17, 1), uv, 2.25);
  vec3 sky = atmosphere(rd, sun, 0.25) * 1.15;
  float wisp = fbm(rd.xz / (rd.y + 0.1) * vec2(0.7, 1.8), 6);
  sky = mix(sky, vec3(0.95, 0.95, 0.97), smoothstep(0.54, 0.8, wisp) * 0.5);
  float t = marchGround(ro, rd, 0.05, 190.0, 13.0);
  if (t < 0.0) return sky;
  vec3 p = ro + rd * t, n = groundNormal(p.xz, 0.003 + 0.0012 * t, 11), broad = groundNormal(p.xz, 0.25, 7);
  float lit = max(dot(n, sun), 0.0);
  if (lit > 0.0) lit *= groundShadow(p + n * 0.04, sun, 0.12, 13.0);
  float detail = fbm(p.xz * 7.0, 4);
  vec3 rock = mix(vec3(0.10, 0.095, 0.10), vec3(0.30, 0.27, 0.25), detail);
  float snow = smoothstep(0.50, 0.70, n.y * 0.5 + broad.y * 0.5 + 0.14 * (detail - 0.5));
  // Firs on the lower slopes.
  float forest = smoothstep(0.50, 0.56, fbm(p.xz * 0.55, 4)) * smoothstep(5.2, 3.6, p.y) * smoothstep(14.0, 22.0, t);
  vec3 c = mix(rock, vec3(0.88, 0.90, 0.94), snow);
  c = mix(c, mix(vec3(0.02, 0.035, 0.03), vec3(0.34, 0.38, 0.42), smoothstep(0.5, 0.8, noise(p.xz * 15.0))), forest * smoothstep(0.2, 0.5, noise(p.xz * 11.0)));
  if (t < 30.0) { // the track of a pair of skis
    float x = p.x - 6.2 + 0.9 * sin(p.z * 0.42 + 0.5), g = min(abs(x - 0.09), abs(x + 0.09));
    c *= 1.0 - 0.30 * smoothstep(0.05, 0.015, g);
  }
  c *= sunlight(sun) * 0.78 * lit + vec3(0.22, 0.34, 0.58) * (0.55 + 0.45 * n.y);
  float glint = step(0.9975, hash(floor(p.xz * 260.0 / max(t * 0.2, 1.0)))) * lit * snow * 1.4;
  return mix(c + glint, vec3(0.56, 0.70, 0.90), 1.0 - exp(-t * 0.0052));
}
