#include solid
const float TOP = 0.115;
vec3 candle(int i) { float a = 2.0 * PI * float(i) / 7.0 + 0.25; return vec3(0.068 * cos(a), TOP, 0.068 * sin(a)); }
float icing(vec3 p) {
  float a = atan(p.x, p.z), drip = 0.030 + 0.030 * pow(0.5 + 0.5 * sin(a * 17.0 + 3.0 * sin(a * 3.0)), 2.0) * (0.5 + noise(vec2(a * 4.0, 1.0)));
  float d = cylinder(p - vec3(0, TOP - drip * 0.5, 0), 0.1055 - 0.002 * smoothstep(0.0, 1.0, (TOP - p.y) / drip), drip * 0.5 + 0.003, 0.006);
  return d * 0.7;
}
float cake(vec3 p) { return cylinder(p - vec3(0, 0.062, 0), 0.101, 0.050, 0.004) - 0.0009 * noise(p * vec3(90, 300, 90)); }
float berries(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 9; i++) {
    float a = 2.39996 * float(i) + 1.0, r = 0.0135 * sqrt(float(i) + 0.4);
    vec3 q = p - vec3(r * cos(a), TOP + 0.013, r * sin(a));
    d = min(d, length(q) - 0.0115);
  }
  return d - 0.0009 * noise(p * 380.0);
}
float candles(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 7; i++) d = min(d, cylinder(p - candle(i) - vec3(0, 0.026, 0), 0.0032, 0.030, 0.001));
  return d;
}
float flames(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 7; i++) d = min(d, egg(p - candle(i) - vec3(0.0008 * sin(float(i) * 3.0), 0.0705, 0), vec3(0.0040, 0.0105, 0.0040)));
  return d;
}
float stand(vec3 p) { return min(cylinder(p - vec3(0, 0.007, 0), 0.135, 0.005, 0.003), cylinder(p + vec3(0, 0.035, 0), 0.02 + 0.03 * smoothstep(-0.02, -0.07, p.y), 0.040, 0.003)); }
float map(vec3 p) { return min(min(min(p.y + 0.075, stand(p)), min(icing(p), cake(p))), min(min(berries(p), candles(p)), flames(p))); }
vec3 around(vec3 rd) { return mix(vec3(0.05, 0.028, 0.018), vec3(0.15, 0.10, 0.085), smoothstep(-0.2, 0.8, rd.y)); }
Stuff stuff(vec3 p, vec3 n) {
  float d = map(p) + 0.0006;
  // Warm light of the candles near the top.
  vec3 warm = vec3(0);
  for (int i = 0; i < 7; i++) {
    vec3 l = candle(i) + vec3(0, 0.072, 0) - p;
    warm += vec3(1.0, 0.50, 0.17) * max(dot(n, normalize(l)) * 0.8 + 0.2, 0.0) / (dot(l, l) * 900.0 + 0.35);
  }
  warm *= 1.5;
  Stuff s;
  if (flames(p) < d) {
    return Stuff(vec3(0), 0.0, 1.0, mix(vec3(9.0, 4.6, 1.3), vec3(16.0, 11.0, 5.5), clamp(dot(n, vec3(0, -0.5, -1)), 0.0, 1.0)));
  }
  if (candles(p) < d) {
    float a = fract(p.y * 95.0 + atan(p.x, p.z) * 0.0 + p.x * 60.0);
    s = Stuff(mix(vec3(0.85, 0.30, 0.32), vec3(0.92, 0.88, 0.84), step(0.5, a)), 0.02, 0.5, vec3(0));
    s.glow = vec3(0.8, 0.3, 0.1) * smoothstep(TOP + 0.035, TOP + 0.058, p.y);
  } else if (berries(p) < d) s = Stuff(mix(vec3(0.50, 0.012, 0.03), vec3(0.72, 0.05, 0.07), noise(p * 180.0)), 0.05, 0.1, vec3(0));
  else if (icing(p) < d) s = Stuff(vec3(0.86, 0.78, 0.72), 0.04, 0.18, vec3(0));
  else if (cake(p) < d) s = Stuff(mix(vec3(0.60, 0.34, 0.22), vec3(0.82, 0.60, 0.46), smoothstep(0.3, 0.7, noise(p * vec3(70, 240, 70)))), 0.0, 1.0, vec3(0));
  else if (stand(p) < d) s = Stuff(vec3(0.72, 0.70, 0.68), 0.05, 0.06, vec3(0));
  else { float gap, w = planks(vec2(p.x * 7.0, p.z * 6.0), gap); s = Stuff(mix(vec3(0.13, 0.065, 0.035), vec3(0.36, 0.20, 0.11), w) * (0.4 + 0.6 * gap), 0.03, 0.3, vec3(0)); }
  s.glow += s.color * warm;
  return s;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0.05, 0.235, -0.75), at = vec3(0.0, 0.085, 0.0);
  vec3 rd = look(ro, at, uv, 3.7), straight = rd;
  lens(ro, rd, at, 0.010, 0.70);
  vec3 behind = bokeh(straight.xy * 5.5 + vec2(0.7, 1.6), vec3(0.025, 0.014, 0.012), vec3(0.060, 0.032, 0.034), vec3(1.7, 0.72, 0.20), vec3(1.5, 0.95, 0.55), 0.22);
  return follow(ro, rd, sunFrom(70.0, 40.0), 0.5, vec3(0.55, 0.40, 0.34), 1.9, behind) * 1.6;
}
