#include stage
// A phone in its case, lying, the lenses at the upper left.
float floorOf(vec3 p) { return p.y; }
vec3 lie(vec3 p) { p.xz = rot(TURN_FRONT) * p.xz; return p; }
float slab(vec3 p, vec2 half0, float r, float y, float thick) {
  vec2 q = abs(p.xz) - half0 + r;
  float d = length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - r;
  vec2 w = vec2(d, abs(p.y - y) - thick);
  return min(max(w.x, w.y), 0.0) + length(max(w, 0.0)) - 0.004;
}
float body(vec3 p) { return slab(p, vec2(0.25, 0.50), 0.062, 0.030, 0.022); }
float hole(vec3 p) { return slab(p - vec3(-0.125, 0, 0.365), vec2(0.092, 0.096), 0.040, 0.060, 0.02); }
float lenses(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 3; i++) {
    vec2 at = vec2(-0.125, 0.365) + (i == 0 ? vec2(-0.040, 0.040) : i == 1 ? vec2(-0.040, -0.042) : vec2(0.042, 0.0));
    d = min(d, cylinder(p - vec3(at.x, 0.054, at.y), 0.032, 0.010, 0.003));
  }
  return d;
}
float thing(vec3 p) { p = lie(p); return min(max(body(p), -hole(p)), min(lenses(p), slab(p - vec3(-0.125, 0, 0.365), vec2(0.09, 0.094), 0.04, 0.036, 0.01))); }
bool isPaper(vec3 p, vec3 n) { p = lie(p); return hole(p) > 0.004 && n.y > 0.35 && p.y > 0.03; }
Stuff stuff(vec3 p, vec3 n) {
  vec3 q = lie(p);
  if (lenses(q) < 0.002) return Stuff(length(q.y - 0.066) < 0.004 ? vec3(0.02, 0.025, 0.04) : vec3(0.12), 0.3, 0.05, vec3(0));
  if (hole(q) < 0.003) return Stuff(vec3(0.07, 0.075, 0.085), 0.05, 0.2, vec3(0));
  return Stuff(vec3(0.93), 0.05, 0.15, vec3(0));
}
