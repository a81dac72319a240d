#ifndef AUTUMN
#define AUTUMN 0
#endif
vec3 sun;
float path(float z) { return 0.9 * sin(z * 0.13 + 0.4) + 0.25 * sin(z * 0.37); }
float trunks(vec2 p, out vec2 center, out float id) {
  const float S = 2.1;
  vec2 c = floor(p / S);
  float d = 1.1;
  for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) {
    vec2 k = c + vec2(x, y), q = (k + 0.5 + 0.75 * (hash2(k) - 0.5)) * S;
    if (abs(q.x - path(q.y)) < 1.25 || hash(k + 31.0) < 0.22) continue;
    float r = 0.07 + 0.17 * pow(hash(k + 7.0), 2.0), e = length(p - q) - r;
    if (e < d) { d = e; center = q; id = hash(k + 3.0); }
  }
  return d;
}
float ground(vec2 p, int octaves) {
  float off = abs(p.x - path(p.y));
  return 0.30 * smoothstep(0.6, 3.2, off) * (0.5 + noise(p * 0.6)) + 0.075 * noise(p * 2.6) * smoothstep(0.4, 1.0, off) + (octaves > 3 ? 0.03 * noise(p * 17.0) * smoothstep(0.2, 1.0, off) : 0.0);
}
float open(vec3 p) { // where the crowns let the sun through
  vec2 q = p.xz - sun.xz / sun.y * p.y;
  return smoothstep(0.46, 0.66, 0.65 * noise(q * 0.55) + 0.35 * noise(q * 1.9 + 4.0));
}
vec3 leafColor(float h) {
  return AUTUMN == 1 ? mix(vec3(0.62, 0.18, 0.025), vec3(0.92, 0.56, 0.08), h) : mix(vec3(0.10, 0.22, 0.025), vec3(0.42, 0.55, 0.10), h);
}
vec3 shade(vec2 uv) {
  sun = sunFrom(-17.0, 33.0);
  vec3 ro = vec3(path(0.0) + 0.1, 1.45, 0.0), rd = look(ro, vec3(path(9.0) * 0.8, 1.95, 9.0), uv, 1.55);
  vec3 air = AUTUMN == 1 ? vec3(1.05, 0.78, 0.42) : vec3(0.80, 0.92, 0.55);
  vec3 c = vec3(0), shafts = vec3(0);
  float through = 1.0, t = 0.1 + 0.25 * rnd();
  vec2 center; float id;
  for (int i = 0; i < 150; i++) {
    vec3 p = ro + rd * t;
    float fog = 1.0 - exp(-t * 0.030);
    vec3 haze = air * (0.55 + 0.75 * pow(max(dot(rd, sun), 0.0), 4.0)) * 1.05;
    if (t > 62.0) break;
    float g = p.y - ground(p.xz, 3);
    if (g < 0.012) {
      vec3 n = normalize(vec3(ground(p.xz, 4) - ground(p.xz + vec2(0.03, 0), 4), 0.03, ground(p.xz, 4) - ground(p.xz + vec2(0, 0.03), 4)));
      float off = abs(p.x - path(p.z)) + 0.4 * (noise(p.xz * 1.7) - 0.5);
      vec3 soil = mix(vec3(0.15, 0.10, 0.062), vec3(0.30, 0.22, 0.145), fbm(p.xz * 5.0, 4));
      float litter = hash(floor(p.xz * 21.0) + floor(3.0 * noise(p.xz * 30.0)));
      vec3 cover = AUTUMN == 1 ? leafColor(litter) * (0.35 + 0.6 * noise(p.xz * 26.0)) : mix(vec3(0.028, 0.060, 0.012), vec3(0.12, 0.20, 0.035), noise(p.xz * 24.0) * noise(p.xz * 7.0) * 1.8);
      vec3 k = mix(soil, cover, smoothstep(0.55, 0.95, off + (AUTUMN == 1 ? 0.75 * step(0.58, litter) : 0.0)));
      k *= vec3(0.25, 0.30, 0.27) * 1.25 + vec3(4.2, 3.2, 1.9) * open(p) * max(dot(n, sun), 0.0);
      c += through * mix(k, haze, fog);
      through = 0.0;
      break;
    }
    float d = trunks(p.xz + vec2(0.03 * sin(p.y * 1.3), 0), center, id);
    if (d < 0.008) {
      vec2 n = normalize(p.xz - center);
      float a = atan(n.y, n.x);
      float bark = fbm(vec2(a * 5.0 + id * 30.0, p.y * 2.2), 4);
      vec3 k = mix(vec3(0.040, 0.030, 0.022), vec3(0.17, 0.13, 0.10), bark);
      k = mix(k, vec3(0.07, 0.11, 0.025), smoothstep(1.2, 0.1, p.y + noise(vec2(a * 3.0, p.y * 3.0))) * 0.6);
      k *= vec3(0.40, 0.48, 0.42) + vec3(5.0, 3.7, 2.1) * open(p) * max(dot(n, normalize(sun.xz)), 0.0) * 0.9;
      c += through * mix(k, haze, fog);
      through = 0.0;
      break;
    }
    // Leaves of the crowns and of the low branches.
    float crown = smoothstep(2.7, 6.0, p.y + 1.2 * noise(p.xz * 0.4) - 0.14 * abs(p.x - path(p.z)));
    float step = max(min(d, g * 0.9), crown > 0.0 ? 0.10 + 0.012 * t : 0.07 + 0.01 * t);
    step = min(step, crown > 0.0 ? 0.22 + 0.02 * t : 1.5);
    if (crown > 0.0) {
      float bunch = noise(p * 0.85) * 0.62 + noise(p * 2.3) * 0.38;
      float leaf = smoothstep(0.50, 0.62, bunch * 0.72 + 0.40 * noise(p * 9.0)) * crown;
      float seen = clamp(leaf * step * 3.2, 0.0, 0.9);
      vec3 k = leafColor(noise(p * 5.0)) * (vec3(0.22, 0.27, 0.2) + vec3(2.7, 2.2, 1.1) * smoothstep(0.7, 0.3, bunch) * (0.25 + open(p)));
      c += through * seen * mix(k, haze * 1.1, fog);
      through *= 1.0 - seen;
      if (through < 0.02) break;
    }
    shafts += through * air * open(p) * step * (0.010 + 0.055 * pow(max(dot(rd, sun), 0.0), 5.0)) * smoothstep(7.0, 2.0, p.y);
    t += step;
  }
  vec3 beyond = air * (0.9 + 1.3 * pow(max(dot(rd, sun), 0.0), 5.0));
  return (c + through * beyond + shafts) * 0.92;
}
