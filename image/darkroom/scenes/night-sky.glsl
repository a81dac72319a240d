#ifndef AURORA
#define AURORA 0
#endif
#include figures
// Stars over the mountains: with a lit tent, or with northern lights over a frozen lake.
vec3 stars(vec3 rd) {
  vec3 c = vec3(0);
  vec2 q = vec2(atan(rd.x, rd.z), asin(clamp(rd.y, -1.0, 1.0)));
  for (int l = 0; l < 3; l++) {
    float S = 46.0 + 52.0 * float(l);
    vec2 g = q * S, k = floor(g), o = k + 0.5 + 0.7 * (hash2(k + float(l) * 91.0) - 0.5);
    float h = hash(k + 7.0 + float(l) * 33.0), b = pow(h, 46.0 - 9.0 * float(l)), d = length(g - o) / S;
    vec3 tint = mix(vec3(0.75, 0.85, 1.2), vec3(1.2, 0.95, 0.75), hash(k + 3.0));
    c += tint * b * (smoothstep(0.0017, 0.0004, d) * 2.6 + 0.045 * exp(-d * 480.0));
  }
  return c;
}
vec3 milky(vec3 rd) {
  vec3 axis = normalize(vec3(0.80, -0.33, 0.48));
  float d = dot(rd, axis), along = atan(rd.y, dot(rd, normalize(cross(axis, vec3(0, 1, 0)))));
  vec2 q = vec2(along * 3.0, d * 5.0);
  float cloud = fbm(q * 1.5 + 2.0, 6), dark = fbm(q * vec2(1.6, 2.7) + 9.0, 6);
  float band = exp(-d * d * 24.0), core = exp(-pow(d + 0.02 * sin(along * 7.0), 2.0) * 140.0);
  vec3 c = mix(vec3(0.16, 0.18, 0.30), vec3(0.62, 0.42, 0.36), core) * band * (0.25 + 1.3 * cloud * cloud);
  c *= 1.0 - 0.85 * smoothstep(0.47, 0.66, dark) * smoothstep(0.0, 0.6, core + 0.2 * band);
  float dust = smoothstep(0.86, 1.0, noise(vec2(atan(rd.x, rd.z), rd.y) * 430.0)) * band;
  return c * 0.62 + vec3(0.8, 0.82, 0.95) * dust * 0.5;
}
vec3 lights(vec3 rd) {
  if (rd.y < 0.01) return vec3(0);
  vec3 c = vec3(0);
  for (int i = 0; i < 50; i++) {
    float k = (float(i) + rnd()) / 50.0, h = 1.0 + 0.85 * k;
    vec2 p = rd.xz / (rd.y + 0.10) * h;
    // Three ribbons that wind from one side to the other.
    for (int r = 0; r < 3; r++) {
      float R = float(r), wind = 0.75 * sin(p.x * 0.62 + R * 1.9) + 0.32 * sin(p.x * 1.55 + R * 4.0) + 0.5 * (noise(vec2(p.x * 0.5, R * 7.0)) - 0.5);
      float off = p.y - 1.55 - 1.35 * R - wind;
      float sheet = exp(-off * off * (46.0 - 9.0 * R));
      float rays = 0.45 + 0.75 * noise(vec2(p.x * 7.0 + R * 3.0, 1.0)) * (0.6 + 0.8 * noise(vec2(p.x * 1.3, R)));
      float fade = smoothstep(0.0, 0.05, k) * exp(-3.4 * k);
      c += mix(vec3(0.10, 1.0, 0.42), vec3(0.50, 0.14, 0.66), smoothstep(0.22, 0.85, k)) * sheet * rays * fade * (1.0 - 0.22 * R);
    }
  }
  return c * 0.155 * smoothstep(0.01, 0.14, rd.y);
}
float ridge(float x, float l) { return 0.20 - 0.062 * l + (0.30 - 0.055 * l) * (fbm(vec2(x * (1.3 + 0.7 * l) + 5.0 * l + 2.0, l), 7) - 0.5); }
vec3 heaven(vec3 rd) {
  vec3 c = mix(vec3(0.060, 0.080, 0.130), vec3(0.010, 0.016, 0.042), smoothstep(0.0, 0.65, rd.y));
  if (AURORA == 0) c += vec3(0.32, 0.16, 0.09) * exp(-rd.y * 8.5) * 0.8;
  c += stars(rd) * (AURORA == 1 ? 0.65 : 1.0);
  c += AURORA == 1 ? lights(rd) : milky(rd);
  float x = rd.x / rd.z, y = rd.y / rd.z;
  for (int l = 0; l < 3; l++) {
    float h = ridge(x, float(l)) - 0.03, m = smoothstep(0.0012, -0.0012, y - h);
    vec3 land = mix(vec3(0.075, 0.070, 0.095), vec3(0.010, 0.013, 0.022), float(l) / 2.0);
    if (AURORA == 1) {
      float gully = fbm(vec2(x * 21.0 + (y - h) * 9.0, (y - h) * 17.0 + float(l) * 4.0), 5);
      float snow = smoothstep(0.40, 0.56, gully);
      land = mix(land * 0.55, vec3(0.040, 0.085, 0.090) * (0.45 + 0.9 * gully), snow * (0.85 - 0.25 * float(l)));
    }
    c = mix(c, land, m);
  }
  return c;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0, 1.7, 0), rd = look(ro, ro + vec3(0, AURORA == 1 ? 0.30 : 0.42, 1), uv, 1.35);
  float x = rd.x / rd.z, y = rd.y / rd.z;
  if (AURORA == 1) {
    if (rd.y > -0.002) return heaven(rd) * 1.7;
    vec3 p = ro + rd * (-ro.y / rd.y);
    float ice = fbm(p.xz * vec2(0.7, 0.5), 6), snow = smoothstep(0.48, 0.58, ice + 0.06 * noise(p.xz * 4.0));
    vec3 n = normalize(vec3(0.05 * (noise(p.xz * 1.5) - 0.5), 1.0, 0.09 * (noise(p.xz * 1.5 + 9.0) - 0.5) + 0.05 * (rnd() - 0.5)));
    vec3 r = reflect(rd, n); r.y = abs(r.y);
    vec3 c = mix(heaven(normalize(r)) * 0.72 + 0.004, vec3(0.045, 0.115, 0.100) * (0.75 + 0.5 * fbm(p.xz * 5.0, 3)), snow * 0.85);
    return c * 1.7;
  }
  vec3 c = heaven(rd);
  // A meadow in front, the tent glowing on it.
  float edge = -0.075 + 0.030 * (fbm(vec2(x * 3.0, 1.0), 4) - 0.5), blades = 0.010 * noise(vec2(x * 240.0, 3.0)) + 0.006 * noise(vec2(x * 90.0, 8.0));
  vec2 q = vec2(x - 0.13, y + 0.098) * 9.5;
  float roof = 1.05 - 0.98 * pow(abs(q.x) / 1.25, 1.55), tent = max(abs(q.x) - 1.28, max(q.y - roof, -0.15 - q.y));
  vec3 warm = vec3(2.0, 0.88, 0.25);
  c += warm * 0.10 * exp(-1.5 * length(q - vec2(0, 0.4)));
  float pole = smoothstep(0.035, 0.0, abs(q.y - roof + 0.01)) + smoothstep(0.03, 0.0, abs(q.x - 0.28 * q.y + 0.25) - 0.005) * step(q.y, roof);
  float inside = 0.45 + 0.85 * exp(-1.6 * length(q - vec2(0.15, 0.25)));
  float sitting = min(length((q - vec2(-0.42, 0.52)) * vec2(1.0, 0.85)) - 0.125, limb(q, vec2(-0.42, 0.33), vec2(-0.40, 0.0), 0.16, 0.25));
  vec3 cloth = warm * inside * (0.85 + 0.2 * noise(q * 4.0)) * mix(1.0, 0.35, smoothstep(0.05, -0.05, sitting));
  c = mix(c, cloth * mix(1.0, 0.42, clamp(pole, 0.0, 1.0)), smoothstep(0.015, -0.015, tent));
  float meadow = smoothstep(0.0012, -0.0012, y - edge - blades);
  vec3 grass = vec3(0.014, 0.017, 0.016) + warm * 0.115 * exp(-1.15 * length(q - vec2(0.0, -0.35))) * (0.3 + noise(vec2(x * 170.0, y * 60.0)));
  return mix(c, grass, meadow) * 1.9;
}
