#include solid
float cup(vec3 p) {
  float r = length(p.xz), k = clamp((p.y - 0.012) / 0.062, 0.0, 1.0), want = mix(0.026, 0.050, sqrt(k));
  float d = max(abs(r - want) * 0.75 - 0.0022, abs(p.y - 0.043) - 0.031);
  d = min(d, cylinder(p - vec3(0, 0.014, 0), 0.027, 0.003, 0.001));
  vec3 q = p; q.xz = rot(0.7) * q.xz;
  vec2 h = vec2(length(vec2(q.x - 0.055, q.y - 0.047) * vec2(1.0, 0.95)) - 0.018, q.z);
  return min(d, max(length(h) - 0.0042, 0.047 - q.x));
}
float saucer(vec3 p) {
  float r = length(p.xz), y = 0.005 + 0.013 * smoothstep(0.035, 0.086, r);
  return max(abs(p.y - y) * 0.8 - 0.002, r - 0.086);
}
float milk(vec3 p) { return max(abs(p.y - 0.064) - 0.001, length(p.xz) - 0.0475); }
float spoon(vec3 p) {
  p -= vec3(0.062, 0.0225, -0.012); p.xz = rot(0.35) * p.xz;
  float d = egg(p - vec3(0, 0.0, -0.034), vec3(0.011, 0.003, 0.017));
  return min(d, rod(p, vec3(0, 0.001, -0.02), vec3(0, 0.003, 0.055), 0.0018, 0.0032));
}
float biscuit(vec3 p) {
  p -= vec3(-0.063, 0.0235, -0.027); p.xz = rot(0.9) * p.xz;
  return box(p, vec3(0.020, 0.005, 0.013), 0.003) - 0.0007 * noise(p * 300.0);
}
float book(vec3 p) {
  p -= vec3(-0.165, 0.008, 0.13); p.xz = rot(-0.22) * p.xz;
  return box(p, vec3(0.085, 0.008, 0.115), 0.0015);
}
float flowers(vec3 p) {
  vec3 q = p - vec3(0.165, 0.0, 0.135);
  return min(cylinder(q - vec3(0, 0.035, 0), 0.034, 0.035, 0.004), length(q - vec3(0, 0.085, 0)) - 0.05 - 0.013 * noise(q * 95.0) - 0.008 * noise(q * 45.0));
}
float map(vec3 p) { return min(min(min(p.y, cup(p)), min(saucer(p), milk(p))), min(min(spoon(p), biscuit(p)), min(book(p), flowers(p)))); }
vec3 around(vec3 rd) { return mix(vec3(0.30, 0.27, 0.24), vec3(0.78, 0.82, 0.90), smoothstep(-0.2, 0.9, rd.y)) * 0.62; }
Stuff stuff(vec3 p, vec3 n) {
  float d = map(p) + 0.0006;
  if (milk(p) < d) {
    // A fern of milk foam.
    vec2 q = rot(0.5) * p.xz / 0.0475;
    float r = length(q), leaf = 0.0;
    for (int i = 0; i < 7; i++) {
      float y = -0.52 + 0.165 * float(i), w = 0.60 * sqrt(max(1.0 - pow((y + 0.12) / 0.72, 2.0), 0.0));
      float bend = q.y - y + 0.62 * abs(q.x) * (0.6 + 0.4 * abs(q.x));
      leaf = max(leaf, smoothstep(0.058, 0.036, abs(bend)) * smoothstep(w, w - 0.06, abs(q.x)));
    }
    leaf = max(leaf, smoothstep(0.04, 0.02, abs(q.x)) * step(abs(q.y), 0.70));
    vec3 crema = mix(vec3(0.40, 0.20, 0.085), vec3(0.24, 0.10, 0.035), smoothstep(0.5, 1.0, r) + 0.25 * noise(q * 9.0));
    return Stuff(mix(crema, vec3(0.90, 0.80, 0.66), leaf), 0.03, 0.12, vec3(0));
  }
  if (flowers(p) < d && p.y > 0.068) return Stuff(mix(vec3(0.10, 0.18, 0.07), mix(vec3(0.80, 0.72, 0.76), vec3(0.55, 0.33, 0.55), noise(p * 60.0)), smoothstep(0.35, 0.55, noise(p * 130.0))), 0.0, 1.0, vec3(0));
  if (flowers(p) < d) return Stuff(vec3(0.55, 0.30, 0.20), 0.02, 0.6, vec3(0));
  if (book(p) < d) {
    vec3 q = p - vec3(-0.165, 0.008, 0.13); q.xz = rot(-0.22) * q.xz;
    if (n.y < 0.5) return Stuff(vec3(0.80, 0.76, 0.68) * (0.8 + 0.2 * sin(p.y * 5000.0)), 0.0, 1.0, vec3(0));
    float frame = max(abs(q.x), abs(q.z) * 0.74);
    return Stuff(mix(vec3(0.17, 0.25, 0.27), vec3(0.72, 0.62, 0.45), smoothstep(0.0011, 0.0005, abs(frame - 0.070))), 0.03, 0.6, vec3(0));
  }
  if (spoon(p) < d) return Stuff(vec3(0.75, 0.72, 0.68), 0.75, 0.10, vec3(0));
  if (biscuit(p) < d) return Stuff(mix(vec3(0.62, 0.36, 0.14), vec3(0.76, 0.52, 0.26), noise(p * 160.0)), 0.0, 1.0, vec3(0));
  if (cup(p) < d || saucer(p) < d) return Stuff(vec3(0.82, 0.80, 0.76), 0.045, 0.05, vec3(0));
  float gap, w = planks(vec2(p.x * 8.0 + 0.45, p.z * 7.0), gap);
  return Stuff(mix(vec3(0.16, 0.085, 0.045), vec3(0.50, 0.31, 0.18), w) * (0.3 + 0.7 * gap), 0.03, 0.35, vec3(0));
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0.01, 0.60, -0.30), at = vec3(0.0, 0.03, 0.022);
  vec3 rd = look(ro, at, uv, 3.6);
  lens(ro, rd, at, 0.005, 0.63);
  vec3 sun = sunFrom(-62.0, 36.0);
  vec3 p = ro + rd * (ro.y / -rd.y);
  // Light through a window with bars.
  vec2 q = rot(0.5) * (p.xz + vec2(0.03, -0.02));
  float pane = smoothstep(0.0, 0.018, abs(fract(q.x * 3.6 + 0.2) - 0.5) - 0.035) * smoothstep(0.0, 0.018, abs(fract(q.y * 2.9 + 0.31) - 0.5) - 0.03);
  return follow(ro, rd, sun, 0.09, vec3(3.6, 2.95, 2.2) * (0.10 + 0.90 * pane), 1.6, vec3(0.1));
}
