#include solid
// A product in window light, cut out, with its shadow. The scene gives `thing` the product,
// `floorOf` what it stands on or hangs at, `stuff`, and `isPaper`: where the customer's pictures go.
float thing(vec3 p);
float floorOf(vec3 p);
bool isPaper(vec3 p, vec3 n);
const vec3 WINDOW = vec3(-0.52, 0.66, -0.54);
float map(vec3 p) { return min(thing(p), floorOf(p)); }
vec3 around(vec3 rd) { return vec3(0.8); }
float shadowOf(vec3 p, vec3 n) {
  // Several rays towards a wide window; the steps of one alone would show as rings.
  float s = 0.0;
  for (int k = 0; k < 3; k++) {
    vec3 l = normalize(normalize(WINDOW) + 0.17 * ball());
    float open = 1.0, t = 0.008;
    for (int i = 0; i < 34; i++) {
      float d = thing(p + n * 0.003 + l * t);
      open = min(open, 7.0 * d / t + 0.05);
      if (open < 0.0 || t > 2.5) break;
      t += clamp(d, 0.008, 0.12);
    }
    s += clamp(open, 0.0, 1.0);
  }
  return smoothstep(0.0, 1.0, s / 3.0);
}
float cornerOf(vec3 p, vec3 n) {
  float o = 0.0, w = 1.0;
  for (int i = 1; i <= 6; i++) {
    float h = 0.012 * float(i * i);
    o += w * (h - min(map(p + n * h), h)) / h;
    w *= 0.72;
  }
  return clamp(1.0 - 0.42 * o, 0.0, 1.0);
}
vec4 expose(vec2 uv) {
  vec3 ro = EYE, rd = look(ro, AT, uv, ZOOM);
  float t = trace(ro, rd, 12.0, 200);
  if (t < 0.0) return vec4(0);
  vec3 p = ro + rd * t, n = normalOf(p), l = normalize(WINDOW);
  bool onFloor = floorOf(p) < thing(p);
#ifdef MASK
  return onFloor || !isPaper(p, n) ? vec4(0, 0, 0, 1) : vec4(1);
#endif
  float key = max(dot(n, l), 0.0), corner = cornerOf(p, n);
  float lit = key > 0.0 ? key * shadowOf(p, n) : 0.0;
  if (onFloor) {
    float light = 0.72 * lit + 0.42 * corner, full = 0.72 * key + 0.42;
    // A long shadow ends before the picture does.
    float inside = smoothstep(0.0, 0.3, min(size.x / size.y - abs(uv.x), 1.0 - abs(uv.y)));
    return vec4(vec3(0.030, 0.024, 0.020), 1) * clamp(1.0 - light / full, 0.0, 1.0) * 0.80 * inside;
  }
  Stuff s = stuff(p, n);
  vec3 c = s.color * (vec3(1.0, 0.975, 0.94) * 0.92 * lit + vec3(0.92, 0.95, 1.0) * 0.46 * corner * (0.82 + 0.18 * n.y)) + s.glow;
  if (s.shine > 0.0) {
    vec3 r = reflect(rd, n);
    float f = s.shine + (1.0 - s.shine) * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
    float pane = smoothstep(0.90 - 0.25 * s.rough, 0.99, dot(r, l)) * (1.0 - 0.7 * s.rough);
    c += f * (vec3(1.0) * pane * 3.0 + 0.35 * smoothstep(-0.2, 0.8, r.y) * corner);
  }
  return vec4(c, 1);
}
