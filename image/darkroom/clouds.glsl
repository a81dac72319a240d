// Clouds between two heights; gives their light and how much sky shines through.
float cloudDensity(vec3 p, float low, float high, float cover, float scale) {
  float y = (p.y - low) / (high - low);
  float shape = fbm(p * scale * vec3(1, 1.6, 1), 5);
  float big = noise(p.xz * scale * 0.35 + 3.0);
  return clamp((shape + 0.25 * big - 0.12 - cover) * 3.5, 0.0, 1.0) *
         smoothstep(0.0, 0.2, y) * smoothstep(1.0, 0.5, y);
}
vec4 clouds(vec3 ro, vec3 rd, vec3 sun, vec3 sunColor, vec3 skyColor, float low, float high,
            float cover, float scale, float thick) {
  if (rd.y < 0.01) return vec4(0, 0, 0, 1);
  float a = (low - ro.y) / rd.y, b = min((high - ro.y) / rd.y, a + 8.0 * (high - low));
  const int N = 18;
  float step = (b - a) / float(N), t = a + step * rnd(), through = 1.0;
  vec3 light = vec3(0);
  float mu = dot(rd, sun);
  float phase = mix(0.7, 3.0 / pow(1.9 - 1.4 * mu, 1.5), 0.45);
  for (int i = 0; i < N; i++) {
    vec3 p = ro + rd * t;
    t += step;
    float d = cloudDensity(p, low, high, cover, scale);
    if (d < 0.003) continue;
    float over = 0.0;
    for (int j = 1; j <= 3; j++)
      over += cloudDensity(p + sun * (high - low) * 0.13 * float(j * j), low, high, cover, scale) * float(j);
    float y = (p.y - low) / (high - low);
    vec3 c = sunColor * phase * (exp(-over * 0.9 * thick) * 0.85 + 0.12 * exp(-over * 0.2)) + skyColor * (0.5 + 0.6 * y);
    float seen = exp(-d * step * thick / (high - low) * 9.0);
    light += through * (1.0 - seen) * c;
    through *= seen;
    if (through < 0.02) break;
  }
  // Far clouds sink into the haze.
  float haze = exp(-a * 0.055 / (low * 1.0));
  return vec4(light * haze, mix(1.0, through, haze));
}
