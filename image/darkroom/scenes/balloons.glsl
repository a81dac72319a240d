#include terrain
float ground(vec2 p, int octaves) {
  p *= 0.06;
  float s = 0.0, a = 1.0;
  vec2 slope = vec2(0), q = p;
  for (int i = 0; i < octaves; i++) {
    vec3 n = noised(q);
    slope += n.yz * 0.7;
    s += a * n.x / (1.0 + dot(slope, slope));
    a *= 0.46; q = TURN * q * 2.0;
  }
  return 5.5 * s - 1.5;
}
vec3 sun;
// Envelope: a ball drawn out to the basket.
float envelope(vec3 p) {
  float y = clamp(p.y, -1.45, 1.0);
  float r = p.y > 0.0 ? 1.0 : mix(1.0, 0.17, pow(smoothstep(0.0, -1.45, p.y), 1.35));
  return p.y > 0.0 ? length(p) - 1.0 : max((length(p.xz) - r * sqrt(max(1.0 - 0.10 * y * y, 0.0))) * 0.82, -1.45 - p.y);
}
vec3 withBalloons(vec3 ro, vec3 rd, vec3 c) {
  for (int i = 13; i >= 0; i--) {
    float k = float(i);
    float z = 13.0 + k * k * 1.15 + 6.0 * hash1(k + 2.0);
    vec3 at = vec3((hash1(k * 3.1 + 5.0) - 0.5) * z * 1.35, 4.8 + z * (0.03 + 0.27 * hash1(k * 7.7)), z);
    if (i == 0) at = vec3(-3.6, 6.1, 14.0);
    if (i == 1) at = vec3(4.6, 8.3, 21.0);
    vec3 o = ro - at;
    float b = dot(o, rd);
    if (dot(o, o) - b * b > 5.2) continue;
    float t = max(-b - 2.3, 0.0), hit = -1.0, close = 1e3;
    for (int s = 0; s < 40; s++) {
      float d = envelope(o + rd * t);
      close = min(close, d);
      if (d < 0.002) { hit = t; break; }
      t += d;
      if (t > -b + 2.3) break;
    }
    float haze = 1.0 - exp(-z * 0.0075);
    vec3 air = mix(vec3(0.72, 0.66, 0.68), vec3(1.5, 1.05, 0.7), pow(max(dot(rd, sun), 0.0), 6.0));
    if (hit > 0.0) {
      vec3 p = o + rd * hit;
      vec2 e = vec2(0.003, 0);
      vec3 n = normalize(vec3(envelope(p + e.xyy) - envelope(p - e.xyy), envelope(p + e.yxy) - envelope(p - e.yxy), envelope(p + e.yyx) - envelope(p - e.yyx)));
      float a = atan(p.x, p.z) / (2.0 * PI) + hash1(k) , gore = fract(a * 16.0);
      float stripe = mod(floor(a * 16.0), 2.0), band = smoothstep(0.01, 0.0, abs(p.y - 0.1) - 0.24);
      vec3 one = 0.5 + 0.5 * cos(6.283 * (hash1(k * 5.3 + 1.0) + vec3(0.0, 0.36, 0.62)));
      vec3 paint = mix(one * vec3(0.9, 0.6, 0.5), vec3(0.92, 0.85, 0.72), stripe);
      if (hash1(k + 40.0) > 0.5) paint = mix(vec3(0.75, 0.12, 0.07), vec3(0.95, 0.62, 0.12), smoothstep(0.02, -0.02, abs(fract(p.y * 1.6 + abs(gore - 0.5) * 0.5) - 0.5) - 0.25));
      paint = mix(paint, vec3(0.12, 0.16, 0.32), band * step(0.6, hash1(k + 9.0)));
      paint *= 0.82 + 0.18 * smoothstep(0.0, 0.08, min(gore, 1.0 - gore));
      float lit = max(dot(n, sun), 0.0);
      vec3 glow = paint * vec3(0.9, 0.5, 0.25) * 0.45;
      vec3 s = paint * (sunlight(sun) * 1.1 * lit + vec3(0.42, 0.46, 0.6) * (0.6 + 0.4 * n.y)) + glow;
      c = mix(s, air, haze);
    }
    // Ropes and basket.
    float tb = -b;
    vec3 q = o + rd * tb;
    float w = 0.004 + tb * 0.0006;
    float basket = max(abs(q.x) - 0.13, abs(q.y + 1.95) - 0.1);
    float ropes = max(abs(abs(q.x) - 0.12 - 0.05 * (q.y + 1.85)) - 0.006, abs(q.y + 1.65) - 0.2);
    c = mix(c, mix(vec3(0.16, 0.09, 0.05), air, haze), smoothstep(w, -w, min(basket, ropes)));
  }
  return c;
}
vec3 shade(vec2 uv) {
  sun = sunFrom(-47.0, 7.5);
  vec3 ro = vec3(0, 5.4, 0);
  vec3 rd = look(ro, vec3(0, 6.6, 20.0), uv, 1.8);
  vec3 c = atmosphere(rd, sun, 1.0) * 1.35;
  float t = marchGround(ro, rd, 0.05, 260.0, 5.0);
  if (t > 0.0) {
    vec3 p = ro + rd * t, n = groundNormal(p.xz, 0.004 + 0.002 * t, 10);
    float lit = max(dot(n, sun), 0.0);
    if (lit > 0.0) lit *= groundShadow(p + n * 0.03, sun, 0.12, 5.0);
    float broad = fbm(p.xz * 0.35, 4);
    vec3 earth = mix(vec3(0.42, 0.29, 0.19), vec3(0.62, 0.48, 0.34), broad);
    earth = mix(earth, vec3(0.11, 0.13, 0.05), smoothstep(0.5, 0.6, noise(p.xz * 1.6) * 0.6 + 0.45 * broad) * smoothstep(0.75, 0.9, n.y));
    c = earth * (sunlight(sun) * 1.3 * lit + vec3(0.34, 0.38, 0.52) * (0.5 + 0.5 * n.y));
    float mist = 1.0 - exp(-t * 0.012 - 0.05 * t * exp(-max(p.y + 0.2, 0.0) * 1.1) * 0.6);
    c = mix(c, mix(vec3(0.74, 0.68, 0.70), vec3(1.7, 1.15, 0.75), pow(max(dot(rd, sun), 0.0), 5.0)), mist);
  }
  return withBalloons(ro, rd, c);
}
