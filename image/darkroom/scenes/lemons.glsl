#include solid
// On the garden table: a bowl of lemons, a jug, a cut half.
vec3 turned(vec3 p, vec3 at, float a, float b) { p -= at; p.xz = rot(a) * p.xz; p.xy = rot(b) * p.xy; return p; }
float lemon(vec3 p, vec3 at, float a, float b) {
  p = turned(p, at, a, b);
  float d = egg(p, vec3(0.052, 0.037, 0.037));
  d = smin(d, egg(p - vec3(0.053, 0, 0), vec3(0.013, 0.009, 0.009)), 0.014);
  return d;
}
float lemons(vec3 p) {
  if (length(p - vec3(-0.02, 0.12, 0.0)) > 0.42) return length(p - vec3(-0.02, 0.12, 0.0)) - 0.36;
  float d = lemon(p, vec3(-0.055, 0.098, -0.035), 0.4, 0.1);
  d = min(d, lemon(p, vec3(0.045, 0.100, -0.045), -0.7, -0.1));
  d = min(d, lemon(p, vec3(0.055, 0.101, 0.055), 1.5, 0.2));
  d = min(d, lemon(p, vec3(-0.045, 0.100, 0.06), 2.5, 0.0));
  d = min(d, lemon(p, vec3(0.0, 0.148, 0.005), 0.9, 0.15));
  d = min(d, lemon(p, vec3(0.255, 0.037, -0.09), 0.5, 0.0));
  return d - 0.0006 * noise(p * 420.0);
}
float half0(vec3 p) {
  p = turned(p, vec3(-0.235, 0.037, -0.13), -1.15, 0.0);
  return max(egg(p, vec3(0.052, 0.037, 0.037)), p.x - 0.004);
}
float bowl(vec3 p) {
  float r = length(p.xz), k = clamp(p.y / 0.105, 0.0, 1.0), want = mix(0.065, 0.155, sqrt(k));
  float d = max(abs(r - want) * 0.75 - 0.0035, abs(p.y - 0.053) - 0.052);
  return min(d, cylinder(p - vec3(0, 0.006, 0), 0.068, 0.006, 0.002));
}
float jug(vec3 p) {
  p -= vec3(0.30, 0, 0.30);
  float r = length(p.xz), y = p.y / 0.30;
  float want = 0.068 + 0.030 * sin(clamp(y, 0.0, 1.0) * 3.9 + 0.25) + 0.01 * smoothstep(0.8, 1.0, y);
  float d = max(abs(r - want) * 0.85 - 0.003, abs(p.y - 0.15) - 0.15);
  d = min(d, max(r - want, abs(p.y - 0.08) - 0.08));
  vec2 q = vec2(length(vec2(p.x - 0.078, p.y - 0.19) * vec2(1.2, 0.82)) - 0.058, p.z);
  return min(d, max(length(q) - 0.008, 0.072 - p.x));
}
float leaves(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 4; i++) {
    float k = float(i);
    vec3 at = i == 0 ? vec3(-0.025, 0.185, -0.035) : i == 1 ? vec3(0.04, 0.183, 0.0) : i == 2 ? vec3(0.175, 0.012, -0.14) : vec3(-0.15, 0.01, -0.185);
    vec3 q = turned(p, at, 1.3 * k + 0.5, i < 2 ? 0.35 : 0.06);
    q.y += 6.0 * q.z * q.z - 2.2 * q.x * q.x;
    float w = 0.021 * (1.0 - pow(abs(q.x) / 0.05, 2.0));
    d = min(d, max(max(abs(q.z) - w, abs(q.y) - 0.0009), abs(q.x) - 0.05) * 0.7);
  }
  return d;
}
float map(vec3 p) { return min(min(min(p.y, lemons(p)), min(bowl(p), half0(p))), min(jug(p), leaves(p))); }
vec3 around(vec3 rd) { return mix(vec3(0.10, 0.14, 0.05), vec3(0.75, 0.88, 0.95), smoothstep(-0.1, 0.7, rd.y)) * 0.95; }
Stuff stuff(vec3 p, vec3 n) {
  float d = map(p) + 0.0008;
  if (leaves(p) < d) return Stuff(mix(vec3(0.05, 0.13, 0.02), vec3(0.12, 0.24, 0.04), noise(p * 90.0)), 0.04, 0.3, vec3(0));
  if (half0(p) < d) {
    vec3 q = turned(p, vec3(-0.235, 0.037, -0.13), -1.15, 0.0);
    if (q.x > 0.003) {
      float r = length(q.yz) / 0.037, a = atan(q.y, q.z) / (2.0 * PI) * 9.0, f = abs(fract(a) - 0.5);
      float flesh = smoothstep(0.86, 0.80, r) * smoothstep(0.5, 0.44, f + 0.02 / max(r, 0.05) * 0.6) * smoothstep(0.08, 0.14, r);
      return Stuff(mix(vec3(0.92, 0.88, 0.62), vec3(0.92, 0.70, 0.13) * (0.8 + 0.4 * noise(vec2(a * 9.0, r * 5.0))), flesh), 0.05, 0.15, vec3(0));
    }
    return Stuff(vec3(0.93, 0.66, 0.045), 0.04, 0.35, vec3(0));
  }
  if (lemons(p) < d) return Stuff(mix(vec3(0.92, 0.60, 0.030), vec3(0.96, 0.72, 0.07), noise(p * 40.0)), 0.04, 0.35, vec3(0));
  if (jug(p) < d) return Stuff(vec3(0.80, 0.80, 0.77), 0.045, 0.06, vec3(0));
  if (bowl(p) < d) {
    float band = smoothstep(0.003, 0.002, abs(p.y - 0.088)) + smoothstep(0.0016, 0.0008, abs(p.y - 0.079));
    return Stuff(mix(vec3(0.74, 0.75, 0.74), vec3(0.05, 0.14, 0.32), clamp(band, 0.0, 1.0)), 0.05, 0.08, vec3(0));
  }
  float gap, w = planks(vec2(p.z * 7.5 + 0.4 * 0.0, p.x * 7.0), gap);
  vec3 wood = mix(vec3(0.20, 0.12, 0.070), vec3(0.52, 0.37, 0.24), w);
  return Stuff(wood * (0.25 + 0.75 * gap), 0.03, 0.5, vec3(0));
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(-0.08, 0.42, -1.15), at = vec3(0.035, 0.115, 0.0);
  vec3 rd = look(ro, at, uv, 4.1), straight = rd;
  lens(ro, rd, at, 0.016, 1.12);
  vec3 sun = sunFrom(118.0, 44.0);
  // Leaves above the table let only some of the light through.
  float dapple = 0.55 + 0.75 * smoothstep(0.38, 0.62, noise((ro + rd * 1.1).xz * 5.0 + 3.0));
  vec3 behind = bokeh(vec2(straight.x, straight.y + 0.02) * 4.6, vec3(0.035, 0.07, 0.015), vec3(0.26, 0.36, 0.11), vec3(0.22, 0.30, 0.07), vec3(0.42, 0.42, 0.22), 0.5);
  return follow(ro, rd, sun, 0.16, vec3(3.3, 2.75, 2.05) * dapple, 3.2, behind) * 1.05;
}
