// Needs `float ground(vec2 p, int octaves)` of the scene.
float marchGround(vec3 ro, vec3 rd, float near, float far, float top) {
  if (ro.y > top) {
    if (rd.y >= 0.0) return -1.0;
    near = max(near, (top - ro.y) / rd.y);
  }
  float t = near, last = near, lastH = 1.0;
  for (int i = 0; i < 260; i++) {
    vec3 p = ro + rd * t;
    if (t > far || (p.y > top && rd.y > 0.0)) return -1.0;
    float h = p.y - ground(p.xz, 8);
    if (h < 0.0004 * t) {
      float a = last, b = t;
      for (int k = 0; k < 6; k++) {
        float m = 0.5 * (a + b);
        vec3 q = ro + rd * m;
        if (q.y < ground(q.xz, 8)) b = m; else a = m;
      }
      return 0.5 * (a + b);
    }
    last = t;
    t += max(0.42 * h, 0.0006 * t);
  }
  return t;
}
vec3 groundNormal(vec2 p, float e, int octaves) {
  float h = ground(p, octaves);
  return normalize(vec3(h - ground(p + vec2(e, 0), octaves), e, h - ground(p + vec2(0, e), octaves)));
}
float groundShadow(vec3 p, vec3 sun, float start, float top) {
  float s = 1.0, t = start;
  for (int i = 0; i < 40; i++) {
    vec3 q = p + sun * t;
    if (q.y > top) break;
    float h = q.y - ground(q.xz, 6);
    s = min(s, 24.0 * h / t);
    if (s < 0.0) return 0.0;
    t += max(start * 0.6, h * 0.6);
  }
  return smoothstep(0.0, 1.0, s);
}
