#include stage
// A shirt laid flat, seen from above.
float floorOf(vec3 p) { return p.y; }
float half1(vec2 p, vec2 a, vec2 b) { vec2 d = normalize(b - a); return dot(p - a, vec2(d.y, -d.x)); }
float outline(vec2 p) {
  p.x = abs(p.x);
  float body = max(p.x - 0.335 - 0.012 * sin(p.y * 7.0), max(p.y - 0.47, -0.50 - p.y));
  // Shoulder and sleeve.
  float shoulder = half1(p, vec2(0.62, 0.25), vec2(0.11, 0.475));
  float sleeve = max(max(half1(p, vec2(0.11, 0.475), vec2(0.62, 0.25)) * -1.0, half1(p, vec2(0.335, 0.10), vec2(0.535, 0.055)) * 1.0), 0.0);
  float arm = max(max(-half1(p, vec2(0.62, 0.25), vec2(0.11, 0.475)) * -1.0, half1(p, vec2(0.30, 0.13), vec2(0.545, 0.045)) * -1.0), half1(p, vec2(0.545, 0.045), vec2(0.625, 0.245)));
  float d = smin(max(body, shoulder), arm, 0.02);
  return smoothstep(0.0, 1.0, 1.0) * max(d, 0.105 - length((p - vec2(0, 0.50)) * vec2(0.92, 1.15)));
}
float folds(vec2 p) {
  vec2 q = p + 0.10 * vec2(noise(p * 3.0), noise(p * 3.0 + 5.0));
  return 0.010 * fbm(q * vec2(5.5, 2.4) + 1.0, 4) + 0.008 * pow(1.0 - abs(noise(q * vec2(4.5, 1.5) + 8.0) * 2.0 - 1.0), 5.0) * smoothstep(0.05, 0.35, abs(p.x) + 0.3 * abs(p.y));
}
float thing(vec3 p) {
  float d = outline(p.xz);
  float thick = 0.012 * smoothstep(0.0, -0.02, d) + folds(p.xz);
  return max(d, p.y - thick) * 0.6;
}
bool isPaper(vec3 p, vec3 n) { return abs(p.x) < 0.172 && p.z < 0.30 && p.z > -0.16; }
Stuff stuff(vec3 p, vec3 n) {
  vec2 q = p.xz;
  float d = length((vec2(abs(q.x), q.y) - vec2(0, 0.50)) * vec2(0.92, 1.15));
  float seam = smoothstep(0.0022, 0.0008, abs(d - 0.127)) + smoothstep(0.0018, 0.0006, abs(q.y + 0.482)) + smoothstep(0.002, 0.0008, abs(abs(q.x) - 0.325 + 0.05 * (q.y - 0.13))) * step(0.10, q.y) * step(q.y, 0.36);
  float weave = 0.97 + 0.05 * noise(q * 420.0);
  return Stuff(SHIRT_COLOR * weave * (1.0 - 0.30 * clamp(seam, 0.0, 1.0)), 0.0, 1.0, vec3(0));
}
