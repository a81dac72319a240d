#include stage
// A shirt laid flat, seen from above.
float floorOf(vec3 p) { return p.y; }
// Half of the outline, from the middle of the neck around the sleeve to the hem.
const vec2 EDGE0[8] = vec2[8](vec2(0.0, 0.425), vec2(0.062, 0.445), vec2(0.108, 0.492), vec2(0.325, 0.415), vec2(0.545, 0.165), vec2(0.425, 0.070), vec2(0.318, 0.185), vec2(0.330, -0.50));
float outline(vec2 p) {
  p.x = abs(p.x);
  float d = 1e3, side = 1.0;
  for (int i = 0; i < 8; i++) {
    vec2 a = EDGE0[i], b = i < 7 ? EDGE0[i + 1] : vec2(-0.4, -0.50);
    vec2 e = b - a, w = p - a, q = w - e * clamp(dot(w, e) / dot(e, e), 0.0, 1.0);
    d = min(d, dot(q, q));
  }
  // Inside when an odd number of edges lies to the right.
  for (int i = 0; i < 7; i++) {
    vec2 a = EDGE0[i], b = EDGE0[i + 1];
    if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (p.y - a.y) / (b.y - a.y) * (b.x - a.x)) side = -side;
  }
  return side * sqrt(d) - 0.006;
}
float folds(vec2 p) {
  vec2 q = p + 0.10 * vec2(noise(p * 3.0), noise(p * 3.0 + 5.0));
  return 0.010 * fbm(q * vec2(5.5, 2.4) + 1.0, 4) + 0.007 * pow(1.12 - sqrt(pow(noise(q * vec2(4.5, 1.5) + 8.0) * 2.0 - 1.0, 2.0) + 0.03), 4.0) * smoothstep(0.05, 0.35, abs(p.x) + 0.3 * abs(p.y));
}
float thing(vec3 p) {
  float d = outline(p.xz);
  // Away from the cloth its folds don't matter.
  if (p.y > 0.045 || d > 0.03) return length(vec2(max(d, 0.0), max(p.y - 0.028, 0.0))) * 0.95;
  float thick = 0.006 * smoothstep(0.0, -0.009, d) + folds(p.xz) * smoothstep(0.0, -0.05, d);
  return max(d, p.y - thick) * 0.6;
}
bool isPaper(vec3 p, vec3 n) { return abs(p.x) < 0.172 && p.z < 0.30 && p.z > -0.16; }
Stuff stuff(vec3 p, vec3 n) {
  vec2 q = p.xz;
  float a = abs(q.x), inside = -outline(q);
  // The collar, the hem and where the sleeves are sewn on.
  float collar = smoothstep(0.0022, 0.0008, abs(inside - 0.020)) * step(a, 0.125) * step(0.35, q.y);
  float hem = smoothstep(0.0018, 0.0006, abs(q.y + 0.480));
  float sleeve = smoothstep(0.0022, 0.0008, abs(a - 0.318 - 0.03 * (q.y - 0.19))) * step(0.18, q.y);
  float cuff = smoothstep(0.0018, 0.0006, abs(inside - 0.018)) * step(0.43, a);
  float seam = collar + hem + sleeve + cuff;
  float weave = 0.97 + 0.05 * noise(q * 420.0);
  return Stuff(SHIRT_COLOR * weave * (1.0 - 0.30 * clamp(seam, 0.0, 1.0)), 0.0, 1.0, vec3(0));
}
