#ifndef FRIENDS
#define FRIENDS 0
#endif
#include sea
#include clouds
#include figures
vec3 sun;
vec3 heaven(vec3 rd) {
  vec3 sky = atmosphere(rd, sun, 1.3) * 1.25;
  // Long thin streaks, lit from below.
  if (rd.y > 0.004) {
    vec2 q = rd.xz / (rd.y + 0.05);
    float streak = fbm(q * vec2(0.32, 1.35) + 4.0, 6);
    float m = smoothstep(0.50, 0.74, streak) * smoothstep(0.0, 0.1, rd.y);
    float edge = smoothstep(0.74, 0.5, streak);
    float near = pow(max(dot(rd, sun), 0.0), 6.0);
    vec3 lit = mix(vec3(0.62, 0.27, 0.30), vec3(2.3, 0.98, 0.42), near) * (0.30 + 0.9 * edge);
    sky = mix(sky, lit, m * 0.72);
  }
  float s = dot(rd, sun);
  sky += vec3(24.0, 12.0, 4.0) * smoothstep(0.99989, 0.99994, s) + vec3(1.3, 0.5, 0.14) * pow(max(s, 0.0), 600.0) * 1.3;
  return sky;
}
float people(vec2 p) {
  if (FRIENDS == 1) {
    float f = jumper(p - vec2(-1.75, 0.42));
    f = min(f, jumper(vec2(-p.x + 0.10, p.y - 0.62) / 0.95) * 0.95);
    f = min(f, walker((p - vec2(-0.95, 0)) / 0.97, 0.5, vec2(-0.50, 1.78), vec2(0.46, 1.82), 0.5, 0.25) * 0.97);
    return min(f, jumper((p - vec2(1.25, 0.30)) / 0.92) * 0.92);
  }
  // Two grown-ups and a child between them.
  float d = walker(p - vec2(-0.42, 0), 0.8, vec2(-0.235, 0.86), vec2(0.25, 0.9), 0.0, 0.0);
  d = min(d, walker((p - vec2(0.55, 0)) / 0.94, -0.7, vec2(-0.27, 0.92), vec2(0.22, 0.88), 0.62, 0.2) * 0.94);
  d = min(d, walker((p - vec2(0.07, 0)) / 0.56, 0.9, vec2(-0.38, 1.53), vec2(0.42, 1.50), 0.0, 0.0) * 0.56);
  return d;
}
const float AWAY = 9.5;
vec3 withPeople(vec3 ro, vec3 rd, vec3 behind) {
  float t = (AWAY - ro.z) / rd.z;
  if (t < 0.0) return behind;
  vec3 p = ro + rd * t;
  float d = people(vec2(p.x - (FRIENDS == 1 ? 0.35 : 1.0), p.y));
  vec3 ink = vec3(0.035, 0.026, 0.03) + 0.16 * vec3(1.0, 0.5, 0.25) * smoothstep(-0.022, 0.0, d);
  return mix(behind, ink, smoothstep(0.004, -0.004, d));
}
float edge(float x) { return 12.0 + 1.6 * sin(x * 0.21 + 1.0) + 2.4 * (noise(vec2(x * 0.2, 4.0)) - 0.5) + 0.6 * noise(vec2(x * 0.9, 1.0)); }
vec3 shade(vec2 uv) {
  sun = FRIENDS == 1 ? sunFrom(5.0, 4.2) : sunFrom(-9.0, 2.6);
  vec3 ro = vec3(0, 1.35, 0), at = vec3(0.4, 1.75, 20.0);
  vec3 rd = look(ro, at, uv, 2.15);
  if (rd.y >= -0.0008) return withPeople(ro, rd, heaven(rd));
  float t = -ro.y / rd.y;
  vec3 p = ro + rd * t;
  float d = p.z - edge(p.x);
  vec3 n, c;
  if (d > 0.0) {
    float calm = smoothstep(0.0, 9.0, d) * 0.9 + 0.1;
    n = waveNormal(p.xz * 1.4, 0.02 + t * 0.0012, 0.36 * calm, 12);
    n = normalize(mix(n, vec3(0, 1, 0), smoothstep(20.0, 300.0, t) * 0.45));
  } else {
    // Ripples left by the last wave.
    vec2 q = p.xz * vec2(2.0, 3.2) + 1.5 * noise(p.xz * 0.8);
    float e = 0.05, h = fbm(q, 5);
    float dry = 0.022 + 0.75 * smoothstep(-4.5, -8.5, d + 2.0 * noise(p.xz * 0.5));
    n = normalize(vec3((h - fbm(q + vec2(e, 0), 5)) * dry, e, (h - fbm(q + vec2(0, e), 5)) * dry));
  }
  vec3 r = reflect(rd, n);
  r.y = abs(r.y) + 0.001;
  r = normalize(r);
  float f = 0.03 + 0.97 * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
  vec3 mirrored = withPeople(p, r, heaven(r));
  if (d > 0.0) {
    c = mix(vec3(0.05, 0.075, 0.10), mirrored, clamp(f * 1.1 + 0.06, 0.0, 1.0));
    // Lines of foam where small waves break.
    float crest = d + 0.7 * noise(p.xz * vec2(0.8, 1.4));
    float foam = smoothstep(0.22, 0.0, abs(crest - 0.35)) + 0.7 * smoothstep(0.3, 0.0, abs(crest - 4.6)) * smoothstep(0.35, 0.6, noise(vec2(p.x * 0.25, 9.0))) + 0.5 * smoothstep(0.45, 0.0, abs(crest - 11.0)) * smoothstep(0.4, 0.6, noise(vec2(p.x * 0.2, 3.0)));
    foam *= 0.35 + 0.65 * smoothstep(0.35, 0.65, fbm(p.xz * vec2(5.0, 9.0), 4));
    c = mix(c, vec3(0.62, 0.46, 0.44), clamp(foam, 0.0, 1.0) * 0.85);
  } else {
    float wet = smoothstep(-10.0, -1.5, d + 3.0 * (noise(p.xz * 0.45) - 0.5));
    vec3 sand = mix(vec3(0.21, 0.15, 0.13), vec3(0.10, 0.072, 0.066), wet) * (0.85 + 0.3 * fbm(p.xz * 26.0, 3));
    sand *= vec3(0.52, 0.5, 0.62) + vec3(1.9, 1.1, 0.7) * max(dot(n, sun), 0.0);
    c = mix(sand, mirrored, clamp(wet * (f * 0.9 + 0.10), 0.0, 1.0));
  }
  return withPeople(ro, rd, c);
}
