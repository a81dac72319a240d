#include sea
#include figures
// Two on the end of a jetty, early in the morning.
vec3 heaven(vec3 rd, vec3 sun) {
  vec3 c = atmosphere(rd, sun, 0.8) * 1.75;
  c = mix(c, vec3(0.74, 0.56, 0.62), 0.35);
  float cl = fbm(rd.xz / (rd.y + 0.16) * vec2(0.7, 1.5) + 3.0, 6);
  c = mix(c, vec3(1.25, 0.82, 0.72), smoothstep(0.48, 0.75, cl) * 0.5);
  float x = rd.x / rd.z, y = rd.y / rd.z;
  for (int l = 0; l < 4; l++) {
    float L = float(l), h = 0.155 - 0.040 * L + (0.20 - 0.035 * L) * (fbm(vec2(x * (1.4 + L) + 3.1 * L, L), 6) - 0.5) + 0.05 * abs(x) * (3.0 - L) * 0.5;
    vec3 land = mix(vec3(0.64, 0.56, 0.66), vec3(0.16, 0.20, 0.27), L / 3.0);
    if (l == 3) h += 0.006 * noise(vec2(x * 130.0, 2.0)) + 0.007 * noise(vec2(x * 57.0, 4.0));
    float mist = smoothstep(0.05, -0.015, y) * (0.75 - 0.12 * L);
    c = mix(c, mix(land, vec3(0.92, 0.76, 0.76), mist), smoothstep(0.0015, -0.0015, y - h));
  }
  return c;
}
float seated(vec2 p, float lean, float hair) {
  float d = ellipse(p, vec2(lean * 0.9, 0.83), vec2(0.092, 0.118));
  d = smin(d, limb(p, vec2(lean * 0.75, 0.72), vec2(lean * 0.6, 0.62), 0.05, 0.07), 0.04);
  d = smin(d, limb(p, vec2(lean * 0.55 - 0.13, 0.57), vec2(lean * 0.55 + 0.13, 0.57), 0.062, 0.062), 0.07);
  d = smin(d, limb(p, vec2(lean * 0.45, 0.46), vec2(0.0, 0.12), 0.155, 0.150), 0.07);
  d = smin(d, ellipse(p, vec2(0, 0.07), vec2(0.205, 0.105)), 0.05);
  d = smin(d, min(limb(p, vec2(lean * 0.55 - 0.165, 0.55), vec2(-0.235, 0.30), 0.05, 0.042), limb(p, vec2(-0.235, 0.30), vec2(-0.21, 0.03), 0.04, 0.03)), 0.02);
  d = smin(d, min(limb(p, vec2(lean * 0.55 + 0.165, 0.55), vec2(0.235, 0.30), 0.05, 0.042), limb(p, vec2(0.235, 0.30), vec2(0.21, 0.03), 0.04, 0.03)), 0.02);
  if (hair > 0.0) d = smin(d, limb(p, vec2(lean * 0.9, 0.84), vec2(lean * 0.75, 0.84 - hair), 0.100, 0.082), 0.03);
  return d;
}
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(33.0, 6.0), ro = vec3(0.05, 1.85, 0), rd = look(ro, vec3(0, 1.30, 8.0), uv, 1.95);
  vec3 c;
  if (rd.y > -0.001) c = heaven(rd, sun);
  else {
    vec3 p = ro + rd * (-ro.y / rd.y), n = waveNormal(p.xz * vec2(0.8, 1.5), 0.03, 0.045, 8);
    vec3 r = reflect(rd, normalize(vec3(n.x * 0.6, n.y, n.z)));
    r.y = max(r.y, 0.003);
    float f = 0.05 + 0.95 * pow(1.0 - max(dot(-rd, n), 0.0), 4.0);
    c = mix(vec3(0.10, 0.15, 0.20), heaven(normalize(r), sun), clamp(0.38 + f, 0.0, 0.95));
    c = mix(c, vec3(0.92, 0.77, 0.76), smoothstep(30.0, 220.0, p.z) * 0.55);
  }
  // Boards, a little above the water.
  const float DECK = 0.42, END = 7.4;
  float t = (DECK - ro.y) / rd.y;
  vec3 p = ro + rd * t;
  if (t > 0.0 && p.z < END && abs(p.x) < 0.92) {
    float gap, w = planks(vec2(p.z * 6.2, p.x * 3.0), gap);
    vec3 wood = mix(vec3(0.145, 0.125, 0.125), vec3(0.42, 0.36, 0.34), w) * (0.2 + 0.8 * gap);
    float nail = smoothstep(0.014, 0.008, length(vec2(abs(p.x) - 0.80, (fract(p.z * 6.2) - 0.5) / 6.2)));
    c = wood * vec3(1.05, 0.92, 0.95) * (1.0 - 0.6 * nail) + vec3(0.30, 0.20, 0.18) * pow(1.0 + rd.y, 9.0);
    c *= 1.0 - 0.55 * smoothstep(0.75, 0.0, length((p.xz - vec2(0.0, END - 0.12)) * vec2(0.85, 1.5)));
  }
  float te = (END - ro.z) / rd.z;
  p = ro + rd * te;
  if (abs(p.x) < 0.92 && p.y < DECK && p.y > DECK - 0.09) c = vec3(0.07, 0.06, 0.065);
  for (int s = -1; s <= 1; s += 2) {
    if (abs(p.x - 0.86 * float(s)) < 0.065 && p.y < DECK + 0.52 && p.y > -0.05) c = mix(vec3(0.08, 0.07, 0.075), vec3(0.36, 0.25, 0.23), smoothstep(0.0, 0.065, p.x - 0.86 * float(s)));
  }
  vec2 q = p.xy - vec2(0.0, DECK);
  float one = seated(q - vec2(-0.24, 0), 0.05, 0.0), two = seated((q - vec2(0.21, 0)) / 0.93, -0.075, 0.20) * 0.93;
  float one0 = smoothstep(0.006, -0.006, one), two0 = smoothstep(0.006, -0.006, two);
  float folds = 0.8 + 0.4 * noise(q * vec2(8.0, 14.0));
  vec3 coat = q.y > 0.66 ? vec3(0.07, 0.048, 0.04) : vec3(0.10, 0.15, 0.22), dress = q.y > 0.50 ? vec3(0.19, 0.105, 0.06) : vec3(0.50, 0.20, 0.15);
  c = mix(c, coat * folds + vec3(0.95, 0.60, 0.45) * 0.35 * smoothstep(-0.035, 0.0, one) * smoothstep(-0.3, -0.1, q.x), one0);
  return mix(c, dress * folds + vec3(0.95, 0.60, 0.45) * 0.40 * smoothstep(-0.035, 0.0, two) * smoothstep(0.1, 0.3, q.x), two0);
}
