#include figures
// Children with a kite on a hill, against the evening light.
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(12.0, 4.5), rd = look(vec3(0), vec3(0, 0.16, 1), uv, 1.9);
  vec3 c = atmosphere(rd, sun, 1.1) * 1.45;
  float streak = fbm(rd.xz / (abs(rd.y) + 0.09) * vec2(0.55, 1.2) + 6.0, 6);
  c = mix(c, mix(vec3(0.70, 0.36, 0.38), vec3(2.3, 1.2, 0.62), pow(max(dot(rd, sun), 0.0), 7.0)), smoothstep(0.46, 0.72, streak) * 0.7 * smoothstep(0.02, 0.12, rd.y));
  c += vec3(20, 11, 5) * smoothstep(0.9997, 0.9998, dot(rd, sun));
  const float M = 0.205; // metres on this hill, in the picture's measure
  vec2 p = uv + vec2(0, 0.62);
  float hill = 0.07 - 0.16 * p.x * p.x + 0.09 * p.x;
  float blades = 0.016 * pow(noise(vec2(p.x * 95.0 + 9.0 * p.y, 1.0)), 1.5) + 0.026 * pow(noise(vec2(p.x * 47.0 - 5.0 * p.y, 5.0)), 3.0);
  float d = p.y - hill - blades;
  vec2 a = (p - vec2(-0.62, 0.07 - 0.16 * 0.384 - 0.056)) / M, b = (p - vec2(0.10, 0.075)) / M, e = (p - vec2(0.44, 0.071)) / M;
  float k = walker(a / 0.72, 0.9, vec2(-0.26, 0.95), vec2(0.42, 1.72), 0.0, 0.05) * 0.72;
  k = min(k, jumper((b - vec2(0, 0.10)) / 0.62) * 0.62);
  k = min(k, walker(e / 0.66, -0.8, vec2(-0.46, 1.5), vec2(0.40, 1.55), 0.55, 0.22) * 0.66);
  // Their dog runs ahead.
  vec2 g = (p - vec2(0.86, 0.030)) / M;
  float dog = limb(g, vec2(-0.30, 0.42), vec2(0.20, 0.46), 0.105, 0.125);
  dog = smin(dog, limb(g, vec2(0.24, 0.52), vec2(0.37, 0.66), 0.085, 0.075), 0.05);
  dog = smin(dog, limb(g, vec2(0.37, 0.68), vec2(0.52, 0.63), 0.075, 0.035), 0.03);
  dog = min(dog, limb(g, vec2(0.33, 0.74), vec2(0.27, 0.62), 0.035, 0.02));
  dog = min(dog, min(limb(g, vec2(0.22, 0.40), vec2(0.40, 0.10), 0.055, 0.026), limb(g, vec2(0.17, 0.38), vec2(0.22, 0.05), 0.055, 0.026)));
  dog = min(dog, min(limb(g, vec2(-0.32, 0.38), vec2(-0.50, 0.08), 0.065, 0.026), limb(g, vec2(-0.27, 0.38), vec2(-0.34, 0.04), 0.065, 0.026)));
  dog = min(dog, limb(g, vec2(-0.38, 0.48), vec2(-0.62, 0.66), 0.035, 0.018));
  d = min(d, min(k, dog) * M);
  vec3 ink = vec3(0.030, 0.023, 0.026) + vec3(1.0, 0.45, 0.18) * 0.20 * smoothstep(-0.007, 0.0, d);
  // The kite, its string and tail.
  vec2 hand = vec2(-0.62, -0.047) + vec2(0.42, 1.72) * 0.72 * M, at = vec2(0.42, 1.20);
  float s = clamp((p.x - hand.x) / (at.x - hand.x), 0.0, 1.0);
  float line = abs(p.y - mix(hand.y, at.y, s) + 0.14 * s * (1.0 - s));
  if (p.x > hand.x && p.x < at.x) c = mix(c, vec3(0.12, 0.07, 0.07), smoothstep(0.0026, 0.0008, line) * 0.7);
  vec2 q = rot(-0.55) * (p - at) / 0.125;
  float sail = abs(q.x) * 1.35 + (q.y > 0.0 ? q.y * 1.6 : -q.y * 0.85) - 1.0;
  vec3 cloth = q.x * q.y > 0.0 ? vec3(1.1, 0.25, 0.12) : vec3(1.2, 0.72, 0.18);
  if (min(abs(q.x), abs(q.y)) < 0.025) cloth *= 0.4;
  c = mix(c, cloth, smoothstep(0.03, -0.03, sail));
  vec2 w = q - vec2(0.16 * sin(q.y * 4.2), 0);
  if (q.y < -1.15 && q.y > -3.6) c = mix(c, vec3(0.45, 0.12, 0.10), smoothstep(0.06, 0.02, abs(w.x) - 0.07 * smoothstep(0.35, 0.5, abs(fract(q.y * 1.9) - 0.5))));
  return mix(c, ink, smoothstep(0.0022, -0.0022, d));
}
