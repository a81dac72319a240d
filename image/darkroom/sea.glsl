// Height of the water; short crests ride on the long swell.
float waves(vec2 p, int count) {
  float a = 1.0, f = 0.55, s = 0.0, w = 0.0, turn = 0.4;
  for (int i = 0; i < count; i++) {
    vec2 d = vec2(sin(turn), cos(turn));
    float x = dot(p, d) * f + 1.7 * noise(p * f * 0.22 + float(i));
    float e = exp(sin(x) - 1.0);
    p -= d * e * cos(x) * a * 0.35;
    s += e * a; w += a;
    a *= 0.8; f *= 1.22; turn += 1.9 + 0.4 * float(i % 3);
    if (i > 1) turn = mix(turn, 0.4, 0.05);
  }
  return s / w;
}
vec3 waveNormal(vec2 p, float e, float height, int count) {
  float h = waves(p, count);
  return normalize(vec3((h - waves(p + vec2(e, 0), count)) * height, e, (h - waves(p + vec2(0, e), count)) * height));
}
