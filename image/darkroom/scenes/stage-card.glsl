#include stage
// Cards on a table with their envelope: standing when folded, else lying one over the other.
float floorOf(vec3 p) { return p.y; }
vec3 put(vec3 p, vec3 at, float turn) { p -= at; p.xz = rot(turn) * p.xz; return p; }
float envelope(vec3 p) {
#if FOLDED == 1
  vec3 q = put(p, vec3(0.40, 0.006, 0.10), -0.38);
#else
  vec3 q = put(p, vec3(0.24, 0.004, 0.13), -0.20);
#endif
  return box(q, vec3(W * 0.53, 0.003, H * 0.53), 0.001);
}
#if FOLDED == 1
// Two leaves that meet at the fold on the left.
vec3 lean(vec3 p) { p = put(p, vec3(-0.13, 0.0, 0.0), TURN_FRONT); return p; }
float front(vec3 p) { p = lean(p); return box(p - vec3(W * 0.5, H * 0.5, 0.0), vec3(W, H, 0.004) * 0.5, 0.0006); }
float back(vec3 p) { p = lean(p); p.xz = rot(0.75) * p.xz; return box(p - vec3(W * 0.5, H * 0.5, 0.0), vec3(W, H, 0.004) * 0.5, 0.0006); }
float thing(vec3 p) { return min(min(front(p), back(p)), envelope(p)); }
bool isPaper(vec3 p, vec3 n) { return front(p) < min(back(p), envelope(p)) && lean(p).z < 0.0; }
#else
float front(vec3 p) { return box(put(p, vec3(-0.06, 0.016, -0.02), TURN_FRONT), vec3(W, 0.005, H) * 0.5, 0.0008); }
float thing(vec3 p) { return min(front(p), envelope(p)); }
bool isPaper(vec3 p, vec3 n) { return front(p) < envelope(p) && n.y > 0.7; }
#endif
Stuff stuff(vec3 p, vec3 n) {
#if FOLDED == 1
  bool isEnvelope = envelope(p) < min(front(p), back(p));
#else
  bool isEnvelope = envelope(p) < front(p);
#endif
  if (isEnvelope) {
#if FOLDED == 1
    vec3 q = put(p, vec3(0.40, 0.006, 0.10), -0.38);
#else
    vec3 q = put(p, vec3(0.24, 0.004, 0.13), -0.20);
#endif
    // The flap: two lines that run to the middle.
    float flap = abs(q.z - H * 0.53 + (W * 0.53 - abs(q.x)) * 0.62);
    return Stuff(vec3(0.80, 0.745, 0.66) * (1.0 - 0.22 * smoothstep(0.0035, 0.0008, flap)), 0.0, 1.0, vec3(0));
  }
  return Stuff(vec3(0.95), 0.0, 1.0, vec3(0));
}
