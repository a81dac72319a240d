#include stage
// A book on a table, closed or opened flat; pages of W by H.
float floorOf(vec3 p) { return p.y; }
vec3 lie(vec3 p) { p.xz = rot(TURN_FRONT) * p.xz; return p; }
#if OPENED == 1
float pages(vec3 p) {
  // The leaves rise a little from the fold and fall towards the edge.
  float s = abs(p.x) / W, top = 0.026 + 0.022 * (1.0 - exp(-s * 9.0)) - 0.010 * s * s;
  float d = max(abs(p.x) - W, abs(p.z) - H * 0.5);
  return max(max(p.y - top, d), 0.004 - p.y) * 0.75;
}
float cover(vec3 p) { return box(p - vec3(0, 0.005, 0), vec3(W + 0.012, 0.005, H * 0.5 + 0.012), 0.002); }
#else
float pages(vec3 p) { return box(p - vec3(0.004, THICK * 0.5, 0), vec3(W * 0.5 - 0.006, THICK * 0.5 - 0.006, H * 0.5 - 0.008), 0.001); }
float cover(vec3 p) {
  float upper = box(p - vec3(0, THICK - 0.004, 0), vec3(W * 0.5, 0.004, H * 0.5), 0.0022);
  float lower = box(p - vec3(0, 0.004, 0), vec3(W * 0.5, 0.004, H * 0.5), 0.0022);
  float spine = box(p - vec3(-W * 0.5 + 0.004, THICK * 0.5, 0), vec3(0.005, THICK * 0.5, H * 0.5), 0.003);
  return min(min(upper, lower), spine) + 0.0009 * smoothstep(0.006, 0.0, abs(p.x + W * 0.5 - 0.035)) * step(THICK * 0.7, p.y);
}
#endif
float thing(vec3 p) { p = lie(p); return min(pages(p), cover(p)); }
bool isPaper(vec3 p, vec3 n) {
  p = lie(p);
#if OPENED == 1
  return pages(p) < cover(p) && n.y > 0.55;
#else
  return cover(p) < pages(p) && (n.y > 0.55 && p.y > THICK * 0.6);
#endif
}
Stuff stuff(vec3 p, vec3 n) {
  p = lie(p);
  if (cover(p) < pages(p)) return Stuff(OPENED == 0 && n.y > 0.55 ? vec3(0.95) : COVER_COLOR, 0.02, 0.5, vec3(0));
  if (n.y > 0.55) return Stuff(vec3(0.95), 0.0, 1.0, vec3(0));
  return Stuff(vec3(0.93, 0.91, 0.87) * (0.86 + 0.14 * sin(p.y * 2600.0)), 0.0, 1.0, vec3(0));
}
