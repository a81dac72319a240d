#include stage
const float R = 0.41, TALL = 0.95;
float floorOf(vec3 p) { return p.y; }
float cup(vec3 p) {
  float r = length(p.xz);
  float wall = max(abs(r - R + 0.014) - 0.014, abs(p.y - TALL * 0.5) - TALL * 0.5 + 0.012);
  wall = length(vec2(max(abs(r - R + 0.014) - 0.004, 0.0), max(abs(p.y - TALL * 0.5) - TALL * 0.5 + 0.012, 0.0))) - 0.010;
  return min(wall, cylinder(p - vec3(0, 0.03, 0), R - 0.008, 0.03, 0.016));
}
float handle(vec3 p) {
  vec2 q = vec2(length((p.xy - vec2(R + 0.015, TALL * 0.5)) * vec2(1.12, 0.80)) - 0.225, p.z);
  return max(length(q * vec2(1.0, 0.68)) - 0.036, R - 0.01 - length(p.xz));
}
vec3 turn(vec3 p) { p.xz = rot(TURN_FRONT) * p.xz; return p; }
float thing(vec3 p) { p = turn(p); return smin(cup(p), handle(p), 0.025); }
bool isPaper(vec3 p, vec3 n) {
  p = turn(p);
  // From one side of the handle around to the other.
  return length(p.xz) > R - 0.004 && abs(p.y - TALL * 0.5) < TALL * 0.455 && abs(atan(p.z, p.x)) > 0.81 && handle(p) > 0.004;
}
Stuff stuff(vec3 p, vec3 n) { return Stuff(vec3(0.92, 0.92, 0.91), 0.045, 0.06, vec3(0)); }
