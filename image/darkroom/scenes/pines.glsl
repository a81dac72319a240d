// Row upon row of firs, each paler in the morning mist.
float fir(vec2 p, float id) {
  float y = p.y;
  if (y < 0.0 || y > 1.0) return 1.0;
  float step = 15.0 + 6.0 * hash1(id), k = y * step + 2.0 * noise(vec2(p.x * 9.0 + id, y * 7.0));
  float branch = 0.62 + 0.55 * (1.0 - fract(k));
  float side = p.x > 0.0 ? 1.0 : 0.0;
  float w = (1.0 - y) * 0.175 * branch * (0.75 + 0.5 * hash(vec2(floor(k), id + 17.0 * side)));
  w += 0.010 * (noise(vec2(p.x * 140.0, y * 170.0 + id)) - 0.4);
  return abs(p.x) - max(w, 0.0035);
}
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(-25.0, 9.0);
  vec2 p = uv * vec2(1.0, 1.0) + vec2(0, 0.15);
  float glow = exp(-2.2 * length(p - vec2(-0.25, 0.95)));
  vec3 sky = mix(vec3(0.58, 0.63, 0.70), vec3(0.74, 0.72, 0.74), smoothstep(1.2, 0.0, p.y)) + vec3(0.9, 0.62, 0.40) * glow;
  vec3 c = sky;
  const int N = 11;
  for (int i = 0; i < N; i++) {
    float k = float(i) / float(N - 1), scale = mix(0.16, 1.25, k * k);
    float base = mix(0.62, -1.62, pow(k, 1.25));
    float hill = base + (0.30 - 0.06 * k) * (fbm(vec2(p.x * (1.1 - 0.5 * k) + float(i) * 5.3, 2.0), 4) - 0.45) + (i < 5 ? 0.22 * (0.5 - k) * p.x : 0.0);
    vec3 tint = mix(mix(vec3(0.56, 0.60, 0.66), vec3(0.62, 0.56, 0.54), glow), vec3(0.022, 0.040, 0.036), pow(k, 0.72));
    float m = p.y - hill, soft = 0.003 + 0.004 * k;
    float best = m;
    float cell = scale * 0.17;
    for (int j = -2; j <= 2; j++) {
      float id = floor(p.x / cell) + float(j), x = (id + 0.5 + 0.7 * (hash1(id + float(i) * 91.0) - 0.5)) * cell;
      float h = scale * (0.42 + 0.55 * hash1(id * 1.7 + float(i) * 13.0));
      float ground = base + (0.30 - 0.06 * k) * (fbm(vec2(x * (1.1 - 0.5 * k) + float(i) * 5.3, 2.0), 4) - 0.45) + (i < 5 ? 0.22 * (0.5 - k) * x : 0.0);
      best = min(best, fir(vec2(p.x - x, p.y - ground + 0.02 * scale) / h, id + float(i) * 37.0) * h);
    }
    float inside = smoothstep(soft, -soft, best);
    vec3 body = tint * (0.86 + 0.28 * noise(p * (60.0 / scale)));
    // Mist gathers at the feet of every row.
    float mist = smoothstep(0.42 * scale, -0.10 * scale, p.y - hill) * (0.85 - 0.75 * k) * (0.6 + 0.8 * fbm(vec2(p.x * 1.6 + float(i) * 3.0, p.y * 4.0), 3));
    c = mix(c, mix(body, sky * vec3(0.93, 0.95, 0.99), clamp(mist, 0.0, 1.0)), inside);
    c = mix(c, vec3(0.70, 0.70, 0.73) + vec3(0.5, 0.33, 0.2) * glow, 0.055 * (1.0 - k) * fbm(vec2(p.x * 0.9 - float(i), p.y * 3.0), 3));
  }
  return c * 0.95;
}
