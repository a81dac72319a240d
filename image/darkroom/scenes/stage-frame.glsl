#include stage
// Hangs on a wall, W by H: DEPTH deep, in a frame of EDGE, or without one.
#ifndef FRAME_COLOR
#define FRAME_COLOR vec3(0.50, 0.36, 0.22)
#endif
#ifndef GAP
#define GAP 0.0
#endif
#ifndef GLOSS
#define GLOSS 0.0
#endif
float floorOf(vec3 p) { return -p.z; }
float sheet(vec3 p) { return box(p + vec3(0, 0, GAP + DEPTH * 0.5), vec3(W, H, DEPTH) * 0.5, 0.0012); }
float frame(vec3 p) {
  if (EDGE <= 0.0) return 1e3;
  vec3 q = p + vec3(0, 0, 0.016);
  float outer = box(q, vec3(W * 0.5 + EDGE, H * 0.5 + EDGE, 0.016), 0.0015);
  return max(outer, -box(q, vec3(W * 0.5, H * 0.5, 0.05), 0.0));
}
float thing(vec3 p) { return min(sheet(p), frame(p)); }
bool isPaper(vec3 p, vec3 n) { return sheet(p) < frame(p); }
Stuff stuff(vec3 p, vec3 n) {
  if (frame(p) < sheet(p)) {
    vec2 q = abs(p.x) - W * 0.5 > abs(p.y) - H * 0.5 ? p.yx : p.xy;
    float grain = fbm(vec2(q.x * 9.0, q.y * 150.0), 4);
    return Stuff(FRAME_COLOR * (0.82 + 0.36 * grain), 0.03, 0.7, vec3(0));
  }
  return Stuff(vec3(0.94), GLOSS, 0.1, vec3(0));
}
