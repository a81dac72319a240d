#include sea
#include figures
// Painted houses on a quay, mirrored in the dock.
const float AWAY = 34.0;
vec3 paintOf(float k) {
  float h = fract(k * 0.618 + 0.13);
  if (h < 0.14) return vec3(0.72, 0.20, 0.12);
  if (h < 0.28) return vec3(0.86, 0.58, 0.16);
  if (h < 0.42) return vec3(0.20, 0.38, 0.50);
  if (h < 0.56) return vec3(0.85, 0.80, 0.70);
  if (h < 0.70) return vec3(0.80, 0.42, 0.30);
  if (h < 0.84) return vec3(0.42, 0.56, 0.44);
  return vec3(0.88, 0.70, 0.44);
}
vec3 houses(vec2 p, vec3 sky) {
  p.y -= 1.1;
  vec3 c = sky;
  const float W = 5.2;
  float i = floor(p.x / W), x = p.x - (i + 0.5) * W, w = 0.5 * W;
  float storeys = 3.0 + floor(2.4 * hash1(i + 3.0)), tall = storeys * 2.75 + 0.5;
  float gable = 2.6 + 1.2 * hash1(i + 9.0), kind = hash1(i + 21.0);
  float roof = tall + gable * (1.0 - abs(x) / w);
  if (kind > 0.62) roof = tall + min(gable, floor((1.0 - abs(x) / w) * 4.0 + 0.6) * gable * 0.27);
  bool wall = p.y < (kind > 0.3 ? roof : tall);
  if (kind <= 0.3 && p.y >= tall && p.y < tall + gable * 0.75) {
    c = mix(vec3(0.38, 0.15, 0.09), vec3(0.50, 0.23, 0.14), noise(vec2(p.x * 5.0, p.y * 9.0))) * (0.8 + 0.2 * step(0.35, fract(p.y * 3.4)));
    float dx = abs(x) - 0.62, dy = abs(p.y - tall - 0.75) - 0.62;
    if (max(dx, dy) < 0.0) c = max(dx, dy) > -0.13 ? vec3(0.85) : vec3(0.10, 0.14, 0.18);
  }
  if (wall && p.y > -1.0) {
    vec3 paint = paintOf(i + 4.0) * (0.52 + 0.62 * fbm(p * vec2(1.3, 0.45) + i, 5) + 0.10 * noise(p * 17.0));
    paint = mix(paint, vec3(dot(paint, vec3(0.3, 0.6, 0.1))) * vec3(1.0, 0.95, 0.88), 0.22);
    // The neighbour's gable throws its shadow across.
    paint *= mix(0.56, 1.12, smoothstep(-0.08, 0.08, x + w - 0.35 - 0.55 * max(tall + 1.0 - p.y, 0.0) * 0.16 * (1.0 + hash1(i))));
    c = paint * (1.0 - 0.16 * smoothstep(1.6, 0.0, p.y));
    // Some walls are bare brick.
    vec2 brick = vec2(p.x * 4.2 + 0.5 * mod(floor(p.y * 11.0), 2.0), p.y * 11.0);
    if (kind > 0.55) c *= (0.80 + 0.28 * hash(brick)) * (0.82 + 0.18 * step(0.12, fract(brick.y)) * step(0.05, fract(brick.x)));
    float f = floor((p.y - 0.35) / 2.75), y = p.y - 0.35 - f * 2.75 - 1.45;
    float cols = 3.0, cx = (fract(x / W * cols + 0.5) - 0.5) * W / cols;
    if (f > 0.5 && (f < storeys || (abs(x) < 0.8 && f < storeys + 1.0))) {
      float d = max(abs(cx) - 0.43, abs(y) - 0.78);
      if (d < 0.11) c = vec3(0.78, 0.76, 0.71) * (0.88 + 0.12 * noise(p * 20.0));
      if (d < 0.0) {
        float bars = min(abs(cx), min(abs(y - 0.26), abs(y + 0.26)));
        vec3 glass = mix(vec3(0.06, 0.09, 0.12), vec3(0.40, 0.52, 0.64), smoothstep(-0.8, 0.8, y + cx * 0.7 + 1.2 * (hash(vec2(f, floor(x / W * cols + 0.5) + i * 5.0)) - 0.6)));
        // The wall is thick: its edge shades the pane.
        glass *= 1.0 - 0.65 * max(smoothstep(0.50, 0.62, y), smoothstep(-0.22, -0.34, cx));
        c = bars < 0.035 ? vec3(0.74) : glass;
        if (hash(vec2(f + 9.0, floor(x / W * cols + 0.5) + i * 5.0)) > 0.86) c = mix(c, vec3(1.25, 0.80, 0.38), 0.6 * step(0.035, bars));
      }
      if (abs(y + 0.92) < 0.05 && abs(cx) < 0.56) c = vec3(0.72);
      // Window boxes.
      if (kind > 0.45 && f < 2.5 && abs(cx) < 0.5 && y < -0.66 && y > -0.86) c = mix(vec3(0.10, 0.22, 0.05), vec3(0.85, 0.12, 0.16), step(0.55, hash(floor(p * 11.0))));
    } else if (f < 0.5) {
      // Cafés at street level: awnings, doors and light.
      float d = max(abs(x) - 2.15, abs(p.y - 1.35) - 1.25);
      if (d < 0.0) c = mix(vec3(0.13, 0.095, 0.075), vec3(1.15, 0.72, 0.36), 0.55 * noise(vec2(x * 1.7 + i, p.y * 0.9)) * step(0.04, abs(fract(x * 0.93) - 0.5)));
      if (p.y > 2.25 && p.y < 3.0 && abs(x) < 2.35) c = mix(vec3(0.90, 0.88, 0.82), paintOf(i + 1.0) * 0.75, step(0.5, fract(x * 1.7))) * (0.70 + 0.4 * (p.y - 2.25));
    }
    // Dark under the eaves and below the awnings, bright where the sun comes past the neighbour.
    c *= 1.0 - 0.42 * smoothstep(0.35, 0.0, roof - p.y) - 0.30 * smoothstep(2.30, 2.15, p.y) * smoothstep(1.2, 2.2, p.y);
    c *= 1.0 - 0.35 * smoothstep(w - 0.10, w, abs(x));
  }
  c = p.y < 0.02 && p.y > -1.2 ? mix(vec3(0.26, 0.24, 0.22), vec3(0.40, 0.37, 0.33), noise(vec2(p.x * 1.3, p.y * 5.0))) * (0.75 + 0.25 * step(0.08, fract(p.x * 0.7 + floor(p.y * 2.5) * 0.5))) : c;
  // People strolling.
  for (int k = 0; k < 9; k++) {
    float X = (hash1(float(k) * 3.0 + 1.0) - 0.5) * 42.0, s = 1.0 + 0.05 * hash1(float(k));
    vec2 q = (p - vec2(X, 0.0)) / s;
    if (abs(q.x) < 0.6) {
      float d = walker(q, hash1(float(k) + 5.0) * 2.0 - 1.0, vec2(-0.24, 0.88), vec2(0.24, 0.9), k % 3 == 0 ? 0.55 : 0.0, k % 2 == 0 ? 0.18 : 0.0);
      vec3 wear = q.y > 1.5 ? vec3(0.32, 0.20, 0.14) : q.y > 0.95 ? paintOf(float(k) * 3.0) * 0.75 : vec3(0.09, 0.11, 0.17);
      c = mix(c, wear, smoothstep(0.015, -0.015, d));
    }
  }
  return c;
}
vec3 boat(vec2 p, vec3 c, vec3 paint) {
  float sheer = 0.62 + 0.035 * p.x * p.x;
  if (p.y > -0.2 && p.y < sheer && abs(p.x) < 2.5 + 0.45 * p.y) c = p.y > sheer - 0.12 ? vec3(0.85) : paint * (0.72 + 0.3 * p.y);
  if (max(abs(p.x + 0.3) - 0.85, abs(p.y - 1.0) - 0.42) < 0.0) c = p.y > 1.0 && p.y < 1.28 && abs(fract(p.x * 1.6) - 0.5) < 0.36 ? vec3(0.14, 0.2, 0.25) : vec3(0.86, 0.84, 0.78);
  if (abs(p.x - 0.9) < 0.045 && p.y > 0.5 && p.y < 5.0) c = vec3(0.36, 0.25, 0.16);
  float stay = abs(p.y - 5.0 + 2.25 * abs(p.x - 0.9));
  if (stay < 0.03 && p.y > 0.7) c = mix(c, vec3(0.15), 0.6);
  return c;
}
vec3 view(vec3 ro, vec3 rd) {
  vec3 sun = sunFrom(-120.0, 22.0);
  vec3 c = atmosphere(rd, sun, 0.5) * 1.35;
  float cl = fbm(rd.xz / (rd.y + 0.12) * vec2(0.8, 1.1) + 2.0, 5);
  c = mix(c, vec3(0.98, 0.94, 0.90), smoothstep(0.48, 0.74, cl) * 0.65);
  vec3 h = ro + rd * (AWAY - ro.z) / rd.z;
  c = houses(h.xy + vec2(1.3, 0), c);
  for (int k = 0; k < 4; k++) {
    float z = AWAY - 2.0 - 1.1 * float(k);
    vec3 b = ro + rd * (z - ro.z) / rd.z;
    c = boat(b.xy - vec2(-10.5 + 6.9 * float(k), 0.0), c, paintOf(float(k) * 2.0 + 1.0) * 0.8);
  }
  return c;
}
vec3 shade(vec2 uv) {
  vec3 ro = vec3(0, 3.6, 0), rd = look(ro, vec3(0, 4.3, 30), uv, 2.75);
  float t = rd.y < 0.0 ? -ro.y / rd.y : 1e9;
  vec3 p = ro + rd * t;
  if (p.z > AWAY - 0.2 || t > 1e8) return view(ro, rd);
  vec3 n = waveNormal(p.xz * vec2(1.0, 1.5), 0.02, 0.15, 10);
  n = normalize(vec3(n.x * 0.5, n.y, n.z));
  vec3 r = reflect(rd, n);
  r.y = max(r.y, 0.004);
  float f = 0.06 + 0.94 * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
  vec3 direct = view(ro, rd);
  vec3 water = mix(vec3(0.020, 0.055, 0.060), view(p, normalize(r)), clamp(0.34 + f, 0.0, 0.92));
  // Hulls stand before the water behind them.
  for (int k = 0; k < 4; k++) {
    float z = AWAY - 2.0 - 1.1 * float(k);
    if (z > p.z) continue;
    vec3 b = ro + rd * (z - ro.z) / rd.z;
    vec3 m = boat(b.xy - vec2(-10.5 + 6.9 * float(k), 0.0), vec3(-1), paintOf(float(k) * 2.0 + 1.0) * 0.8);
    if (m.x >= 0.0) water = m;
  }
  return water;
}
