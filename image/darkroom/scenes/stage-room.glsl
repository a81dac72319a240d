#include stage
// A papered wall behind a sideboard with a plant and a lamp.
float floorOf(vec3 p) { return 1e3; }
float wall(vec3 p) { return -p.z; }
float boards(vec3 p) { return p.y; }
float chest(vec3 p) {
  vec3 q = p - vec3(0.25, 0.34, -0.24);
  float d = box(q, vec3(0.78, 0.20, 0.19), 0.008);
  vec3 l = vec3(abs(q.x) - 0.70, q.y + 0.26, abs(q.z) - 0.14);
  return min(d, box(l, vec3(0.014, 0.09, 0.014), 0.003));
}
float lamp(vec3 p) {
  vec3 q = p - vec3(0.80, 0.54, -0.25);
  float foot = cylinder(q - vec3(0, 0.012, 0), 0.065, 0.012, 0.004), stem = cylinder(q - vec3(0, 0.14, 0), 0.009, 0.13, 0.002);
  float r = 0.125 - 0.22 * (q.y - 0.27);
  float shade0 = max(abs(length(q.xz) - r) - 0.003, abs(q.y - 0.34) - 0.085) * 0.8;
  return min(min(foot, stem), shade0);
}
float vase(vec3 p) {
  vec3 q = p - vec3(-0.25, 0.54, -0.23);
  return max(length(q.xz) - 0.055 - 0.028 * sin(clamp(q.y / 0.2, 0.0, 1.0) * 3.6), abs(q.y - 0.10) - 0.10) * 0.8;
}
float plant(vec3 p) {
  vec3 q = p - vec3(-0.25, 0.74, -0.23);
  float d = 1e3;
  for (int i = 0; i < 11; i++) {
    float k = float(i), a = k * 2.4, lean = 0.10 + 0.17 * hash1(k + 3.0), tall = 0.24 + 0.24 * hash1(k + 9.0);
    vec3 tip = vec3(cos(a) * lean, tall, sin(a) * lean * 0.6);
    vec3 e = q - tip * 0.62; 
    d = min(d, rod(q, vec3(0), tip * 0.6, 0.0035, 0.002));
    vec3 u = normalize(tip);
    float along = dot(e, u);
    vec3 off = e - u * along;
    float w = 0.048 * (1.0 - pow(min(abs(along) / 0.11, 1.0), 2.0));
    d = min(d, max(max(length(off.xy * vec2(1.0, 1.0)) - w, abs(off.z) - 0.006), abs(along) - 0.11) * 0.7);
  }
  return d;
}
#ifdef HUNG
// A framed print in place of the wallpaper, or a canvas without a frame.
vec3 hung(vec3 p) { return p - vec3(0.12, 1.27, -0.014); }
#ifdef BARE
float print0(vec3 p) { return box(hung(p), vec3(W, H, 0.052) * 0.5, 0.001); }
float frame(vec3 p) { return 1e3; }
#else
float print0(vec3 p) { return box(hung(p), vec3(W, H, 0.012) * 0.5, 0.001); }
float frame(vec3 p) { vec3 q = hung(p); return max(box(q, vec3(W * 0.5 + 0.018, H * 0.5 + 0.018, 0.014), 0.001), -box(q, vec3(W * 0.5, H * 0.5, 0.05), 0.0)); }
#endif
#else
float print0(vec3 p) { return 1e3; }
float frame(vec3 p) { return 1e3; }
#endif
#ifdef TOYS
// A wooden rainbow and some blocks on the chest.
float bow(vec3 p) { return max(abs(length(p.xy) - 0.088) - 0.072, max(abs(p.z) - 0.026, -p.y)); }
vec3 bowAt(vec3 p) { return p - vec3(0.20, 0.54, -0.25); }
float arc(vec3 p) { return abs(fract((length(bowAt(p).xy) - 0.016) / 0.036) - 0.5) * 0.036; }
float rainbow(vec3 p) { return (bow(bowAt(p)) + 0.004 * smoothstep(0.015, 0.018, arc(p))) * 0.8; }
float blocks(vec3 p) {
  vec3 a = p - vec3(0.42, 0.572, -0.27), b = p - vec3(0.495, 0.572, -0.235), c = p - vec3(0.455, 0.636, -0.255);
  a.xz *= rot(0.3); b.xz *= rot(-0.2); c.xz *= rot(0.6);
  return min(min(box(a, vec3(0.032), 0.004), box(b, vec3(0.032), 0.004)), box(c, vec3(0.032), 0.004));
}
float toys(vec3 p) { return min(rainbow(p), blocks(p)); }
#else
float toys(vec3 p) { return 1e3; }
#endif
float thing(vec3 p) { return min(min(min(min(min(wall(p), boards(p)), min(chest(p), lamp(p))), min(vase(p), plant(p))), min(print0(p), frame(p))), toys(p)); }
bool isPaper(vec3 p, vec3 n) {
#ifdef HUNG
  return print0(p) < 0.002 && print0(p) < frame(p);
#else
  return wall(p) < 0.002 && p.y > 0.075;
#endif
}
Stuff stuff(vec3 p, vec3 n) {
  if (frame(p) < 0.002) return Stuff(vec3(0.55, 0.41, 0.27), 0.03, 0.6, vec3(0));
  if (print0(p) < 0.002) return Stuff(vec3(0.94), 0.0, 1.0, vec3(0));
#ifdef WALL
  if (wall(p) < 0.002 && p.y > 0.075) return Stuff(WALL, 0.0, 1.0, vec3(0));
#elif defined(HUNG)
  if (wall(p) < 0.002 && p.y > 0.075) return Stuff(vec3(0.80, 0.78, 0.73), 0.0, 1.0, vec3(0));
#endif
#ifdef TOYS
  if (rainbow(p) < 0.002) {
    float band = floor((length(bowAt(p).xy) - 0.016) / 0.036);
    vec3 c = band < 0.5 ? vec3(0.78, 0.62, 0.32) : band < 1.5 ? vec3(0.70, 0.38, 0.26) : band < 2.5 ? vec3(0.36, 0.47, 0.42) : vec3(0.80, 0.68, 0.58);
    return Stuff(c, 0.02, 0.6, vec3(0));
  }
  if (blocks(p) < 0.002) return Stuff(p.y > 0.606 ? vec3(0.70, 0.38, 0.26) : p.x > 0.458 ? vec3(0.80, 0.66, 0.36) : vec3(0.45, 0.56, 0.58), 0.02, 0.6, vec3(0));
#endif
  if (wall(p) < 0.002) return Stuff(p.y > 0.075 ? vec3(0.95) : vec3(0.88, 0.87, 0.85), 0.0, 1.0, vec3(0));
  if (boards(p) < 0.002) {
    float gap, w = planks(vec2(p.z * 5.0, p.x * 2.6), gap);
    return Stuff(mix(vec3(0.42, 0.30, 0.20), vec3(0.68, 0.53, 0.38), w) * (0.45 + 0.55 * gap), 0.02, 0.5, vec3(0));
  }
  if (chest(p) < 0.002) {
    float door = smoothstep(0.004, 0.0015, abs(abs(p.x - 0.25) - 0.26)) * step(n.z, -0.5);
    return Stuff(mix(vec3(0.62, 0.44, 0.28), vec3(0.48, 0.32, 0.19), fbm(vec2(p.x * 2.2, p.y * 38.0 + p.z * 30.0), 4)) * (1.0 - 0.6 * door), 0.03, 0.5, vec3(0));
  }
  if (lamp(p) < 0.002) { if (p.y > 0.78) return Stuff(vec3(0.90, 0.85, 0.76), 0.0, 1.0, vec3(0.10, 0.075, 0.04)); return Stuff(vec3(0.55, 0.42, 0.24), 0.3, 0.2, vec3(0)); }
  if (vase(p) < 0.002) return Stuff(vec3(0.80, 0.78, 0.74), 0.04, 0.2, vec3(0));
  return Stuff(mix(vec3(0.12, 0.20, 0.09), vec3(0.26, 0.36, 0.16), noise(p * 30.0)), 0.03, 0.5, vec3(0));
}
