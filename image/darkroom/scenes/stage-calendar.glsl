#include stage
// Hangs on a wall; W by H in all, with its binding at the height of BINDING.
float floorOf(vec3 p) { return -p.z; }
float sheets(vec3 p) {
  float d = 1e3;
  for (int i = 0; i < 3; i++) {
    float k = float(i);
    // Lower leaves stand off the wall a little.
    vec3 q = p + vec3(0.0015 * k, -0.002 * k, 0.004 + 0.0035 * k + 0.010 * smoothstep(H * 0.5, -H * 0.5, p.y));
    d = min(d, box(q, vec3(W * 0.5, H * 0.5, 0.0012), 0.0005) * 0.9);
  }
  return d;
}
float wire(vec3 p) {
  float step = 0.0235, x = clamp(floor(p.x / step + 0.5), -floor(W * 0.46 / step), floor(W * 0.46 / step)) * step;
  vec3 q = vec3(p.x - x, p.y - BINDING, p.z + 0.014);
  vec3 r = q; r.x = abs(r.x) - 0.0022;
  return length(vec2(length(r.yz) - 0.0115, r.x)) - 0.0012;
}
float nail(vec3 p) { return cylinder((p - vec3(0, HOOK, -0.012)).xzy, 0.0055, 0.014, 0.001); }
float thing(vec3 p) { return min(min(sheets(p), wire(p)), nail(p)); }
bool isPaper(vec3 p, vec3 n) { return sheets(p) < min(wire(p), nail(p)) && n.z < -0.5; }
Stuff stuff(vec3 p, vec3 n) {
  if (min(wire(p), nail(p)) < sheets(p)) return Stuff(vec3(0.42), 0.5, 0.15, vec3(0));
  return Stuff(vec3(0.95), 0.0, 1.0, vec3(0));
}
