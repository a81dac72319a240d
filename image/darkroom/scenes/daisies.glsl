#ifndef BLOSSOM
#define BLOSSOM 0
#endif
vec3 sun;
// A meadow far out of focus: greens, with discs where the light comes through.
vec3 meadow(vec2 p) {
  vec3 c = mix(vec3(0.045, 0.085, 0.018), vec3(0.30, 0.40, 0.10), smoothstep(-1.0, 1.1, p.y + 0.9 * (fbm(p * 1.1, 3) - 0.5)));
  if (BLOSSOM == 1) c = mix(vec3(0.30, 0.42, 0.40), vec3(0.85, 0.92, 1.0), smoothstep(-1.4, 0.9, p.y + 1.2 * (fbm(p * 0.9, 3) - 0.5)));
  for (int l = 0; l < 3; l++) {
    float s = 0.26 + 0.16 * float(l);
    vec2 q = p / s + float(l) * 7.3, i = floor(q);
    for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) {
      vec2 k = i + vec2(x, y);
      float h = hash(k * 1.7 + float(l) * 31.0);
      if (h < 0.66) continue;
      float d = length(q - k - 0.5 - 0.7 * (hash2(k) - 0.5)), r = 0.3 + 0.3 * hash(k + 5.0);
      vec3 tint = BLOSSOM == 1 ? mix(vec3(1.0, 0.72, 0.80), vec3(1.0, 0.95, 0.9), h) : mix(vec3(0.55, 0.62, 0.16), vec3(1.0, 0.92, 0.55), hash(k + 2.0));
      c += tint * (h - 0.62) * 0.62 * smoothstep(r, r * 0.9, d) * (0.7 + 0.3 * smoothstep(r * 0.5, r, d));
    }
  }
  return c;
}
vec4 bloom(vec3 ro, vec3 rd, vec3 at, vec3 up, float radius, float id) {
  // The petals lie in a shallow bowl: a plane, met again and again a little higher.
  vec3 side = normalize(cross(up, vec3(0.3, 0.2, 1))), fore = cross(side, up);
  float t = dot(at - ro, up) / dot(rd, up);
  if (t < 0.0) return vec4(0, 0, 0, -1);
  vec3 p = ro + rd * t - at;
  if (length(p) > 1.9 * radius) return vec4(0, 0, 0, -1);
  for (int i = 0; i < 5; i++) {
    float r0 = min(length(vec2(dot(p, side), dot(p, fore))) / radius, 1.25);
    vec3 lifted = at + up * radius * (BLOSSOM == 1 ? 0.26 : 0.10) * r0 * r0;
    t = dot(lifted - ro, up) / dot(rd, up);
    p = ro + rd * t - at;
  }
  vec2 q = vec2(dot(p, side), dot(p, fore)) / radius;
  float r = length(q), a = atan(q.y, q.x);
  if (BLOSSOM == 1) {
    float k = a / (2.0 * PI) * 5.0, f = abs(fract(k) - 0.5) * 2.0;
    float edge = 0.98 - 0.62 * pow(f, 3.2) - 0.10 * smoothstep(0.12, 0.0, f) + 0.03 * noise(q * 6.0);
    if (r > edge) return vec4(0, 0, 0, -1);
    vec3 c = mix(vec3(0.80, 0.22, 0.38), vec3(0.97, 0.74, 0.81), smoothstep(0.05, 0.66, r));
    c *= 0.86 + 0.14 * smoothstep(0.98, 0.6, f) + 0.05 * noise(vec2(a * 26.0, r * 3.0));
    for (int i = 0; i < 14; i++) {
      float b = 2.0 * PI * (float(i) + 0.5 * hash1(float(i) + id)) / 14.0, l = 0.26 + 0.2 * hash1(float(i) * 3.0 + id);
      vec2 tip = l * vec2(cos(b), sin(b));
      float stem = abs(q.x * sin(b) - q.y * cos(b));
      if (stem < 0.012 && dot(q, tip) > 0.0 && r < l) c = vec3(0.95, 0.75, 0.78);
      if (length(q - tip) < 0.035) c = vec3(0.95, 0.68, 0.20);
    }
    return vec4(c * (0.72 + 0.4 * smoothstep(-1.0, 1.0, dot(q, normalize(vec2(0.4, 1.0))))), t);
  }
  float heart = 0.285;
  if (r < heart) {
    float dome = sqrt(max(1.0 - r * r / heart / heart, 0.0));
    float grainy = noise(q * 62.0) * 0.6 + noise(q * 31.0) * 0.4;
    vec3 c = mix(vec3(0.62, 0.26, 0.02), vec3(1.0, 0.72, 0.06), clamp(dome * 0.75 + 0.5 * (grainy - 0.35), 0.0, 1.0));
    return vec4(c * (0.62 + 0.6 * clamp(0.5 + 0.5 * dot(q / heart, normalize(vec2(0.5, 1.0))), 0.0, 1.0)), t);
  }
  for (int layer = 0; layer < 2; layer++) {
    float n = 17.0, k = a / (2.0 * PI) * n + 0.5 * float(layer) + id * 3.0, i = mod(floor(k), n);
    float f = (fract(k) - 0.5) + 0.16 * (hash1(i + id * 9.0 + float(layer) * 50.0) - 0.5);
    float length0 = 0.86 + 0.15 * hash1(i * 1.7 + id + float(layer) * 20.0) - 0.05 * float(layer);
    float along = (r - heart * 0.8) / (length0 - heart * 0.8);
    float width = 0.062 * pow(clamp(along * 3.0, 0.0, 1.0), 0.4) * sqrt(clamp((1.0 - along) * 7.0, 0.0, 1.0)) + 0.012;
    float off = abs(f) * 2.0 * PI / n * r;
    if (off < width && along < 1.0) {
      float groove = 0.90 + 0.10 * cos(off * 130.0);
      vec3 c = vec3(0.92, 0.93, 0.95) * groove * (layer == 0 ? 1.0 : 0.70);
      c *= mix(0.66, 1.0, smoothstep(0.0, 0.3, along));
      c = mix(c, c * vec3(1.05, 1.0, 0.86), 0.5);
      return vec4(c * (0.70 + 0.5 * clamp(0.5 + 0.5 * dot(q, normalize(vec2(0.5, 1.0))), 0.0, 1.0)), t);
    }
  }
  return vec4(0, 0, 0, -1);
}
float capsule(vec3 ro, vec3 rd, vec3 a, vec3 b, float r, out float along) {
  vec3 ba = b - a, oa = ro - a;
  float baba = dot(ba, ba), bard = dot(ba, rd), baoa = dot(ba, oa), rdoa = dot(rd, oa), oaoa = dot(oa, oa);
  float A = baba - bard * bard, B = baba * rdoa - baoa * bard, C = baba * oaoa - baoa * baoa - r * r * baba;
  float h = B * B - A * C;
  along = 0.0;
  if (h < 0.0) return -1.0;
  float t = (-B - sqrt(h)) / A;
  along = (baoa + t * bard) / baba;
  return along > 0.0 && along < 1.0 ? t : -1.0;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0, 0.1, -4.0), at = vec3(0, 0.0, 0);
  vec3 rd = look(ro, at, uv, 2.6), straight = rd;
  lens(ro, rd, at, 0.115, 4.0);
  vec3 c = meadow(straight.xy / straight.z * 2.6 + (ro.xy - vec2(0, 0.1)) * 2.2);
  float best = 1e9;
  const int N = 15;
  for (int i = 0; i < N; i++) {
    float k = float(i);
    vec3 p = vec3((hash1(k * 2.3 + 1.0) - 0.5) * 5.0, (hash1(k * 5.1 + 2.0) - 0.62) * 2.6, 1.0 + 5.0 * hash1(k * 3.7 + 8.0));
    float r = 0.46;
    vec3 up = normalize(vec3((hash1(k + 3.0) - 0.5) * 0.9, 0.35 + 0.5 * hash1(k + 6.0), -1.0));
    if (i == 0) { p = vec3(-0.50, 0.26, -0.05); r = 0.66; up = normalize(vec3(-0.18, 0.42, -1.0)); }
    if (i == 1) { p = vec3(0.74, -0.22, 0.15); r = 0.56; up = normalize(vec3(0.35, 0.5, -1.0)); }
    if (i == 2) { p = vec3(0.62, 0.88, 0.9); r = 0.46; up = normalize(vec3(0.1, 0.2, -1.0)); }
    if (i == 3) { p = vec3(-1.45, -0.95, -1.1); r = 0.42; up = normalize(vec3(-0.4, 0.7, -1.0)); }
    if (BLOSSOM == 1 && i > 3) { float s = (k - 4.0) / 10.0; p = vec3(-2.0 + 4.2 * s, -0.55 + 0.75 * s + 0.5 * (hash1(k) - 0.5), 0.25 + 0.5 * (hash1(k * 7.0) - 0.5)); r = 0.40 + 0.1 * hash1(k + 1.0); }
    vec4 f = bloom(ro, rd, p, up, r, hash1(k * 1.9));
    if (f.a > 0.0 && f.a < best) { best = f.a; c = f.rgb * vec3(1.25, 1.2, 1.1); }
    float along;
    vec3 foot = p + vec3(0.35 * (hash1(k + 11.0) - 0.5), -3.4, 0.5);
    if (BLOSSOM == 0) {
      float t = capsule(ro, rd, p - up * 0.03, foot, 0.030, along);
      if (t > 0.0 && t < best) {
        best = t;
        vec3 hit = ro + rd * t;
        c = mix(vec3(0.16, 0.27, 0.05), vec3(0.07, 0.12, 0.02), clamp(0.5 + (hit.x - mix(p.x, foot.x, along)) * 16.0, 0.0, 1.0));
      }
    }
  }
  if (BLOSSOM == 1) {
    for (int i = 0; i < 6; i++) {
      float a = float(i) / 6.0, b = float(i + 1) / 6.0, along;
      vec3 p = vec3(-2.6 + 5.4 * a, -0.85 + 0.95 * a + 0.12 * sin(a * 9.0), 0.42), q = vec3(-2.6 + 5.4 * b, -0.85 + 0.95 * b + 0.12 * sin(b * 9.0), 0.42);
      float t = capsule(ro, rd, p, q, 0.075 - 0.05 * a, along);
      if (t > 0.0 && t < best) {
        best = t;
        vec3 hit = ro + rd * t;
        c = mix(vec3(0.10, 0.065, 0.05), vec3(0.36, 0.27, 0.22), smoothstep(-0.05, 0.06, hit.y - mix(p.y, q.y, along))) * (0.7 + 0.5 * noise(hit.xy * vec2(12.0, 40.0)));
      }
    }
  }
  return c * 1.15;
}
