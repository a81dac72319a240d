// From the window seat.
vec3 sun;
float density(vec3 p) {
  float base = fbm(p * vec3(0.16, 0.22, 0.16), 5) + 0.22 * noise(p.xz * 0.045);
  return clamp((base - 0.50 - 0.11 * (p.y + 1.2)) * 4.2, 0.0, 1.0);
}
vec3 shade(vec2 uv) {
  sun = sunFrom(24.0, 7.0);
  vec3 ro = vec3(3, 5.4, 0), rd = look(ro, ro + vec3(0, -0.20, 1), uv, 1.7);
  vec3 c = atmosphere(rd, sun, 0.7) * 1.25;
  c += vec3(18, 10, 5) * smoothstep(0.9998, 0.9999, dot(rd, sun));
  vec3 gold = vec3(3.6, 2.05, 1.15), blue = vec3(0.32, 0.38, 0.58);
  if (rd.y < -0.004) {
    float a = max((1.7 - ro.y) / rd.y, 0.0), b = min((-2.4 - ro.y) / rd.y, 260.0), t = a, through = 1.0;
    vec3 light = vec3(0);
    float mu = dot(rd, sun);
    for (int i = 0; i < 46; i++) {
      float step = max(0.14, (b - a) / 70.0) * (0.75 + 0.5 * rnd());
      t += step;
      if (t > b || through < 0.02) break;
      vec3 p = ro + rd * t;
      float d = density(p);
      if (d < 0.004) continue;
      float over = density(p + sun * 0.35) + 1.3 * density(p + sun * 0.95) + 1.7 * density(p + sun * 2.2);
      vec3 k = gold * (exp(-over * 1.25) * 0.62 + 0.09) * (0.8 + 0.9 * pow(max(mu, 0.0), 6.0)) + blue * (0.55 + 0.20 * p.y);
      float seen = 1.0 - exp(-d * step * 2.8);
      float haze = 1.0 - exp(-t * 0.011);
      light += through * seen * mix(k, mix(vec3(0.75, 0.62, 0.68), vec3(2.0, 1.25, 0.8), pow(max(mu, 0.0), 4.0)), haze);
      through *= 1.0 - seen;
    }
    c = light + through * mix(vec3(0.20, 0.26, 0.40), vec3(0.85, 0.62, 0.58), exp(rd.y * 7.0));
  }
  // The wing, with its tip turned up.
  vec2 w = uv - vec2(0.62, -0.46);
  float along = w.x * 0.96 + w.y * 0.28, across = w.y * 0.96 - w.x * 0.28;
  float thick = 0.045 + 0.155 * smoothstep(-0.55, 0.95, along);
  float wing = max(abs(across + 0.03 * along) - thick, -0.52 - along);
  vec2 tip = uv - vec2(0.095, -0.475);
  float fin = max(abs(tip.x - 0.02 - 0.30 * tip.y) - 0.040 + 0.12 * tip.y, abs(tip.y) - 0.145);
  vec3 metal = mix(vec3(0.30, 0.33, 0.42), vec3(1.05, 0.80, 0.66), smoothstep(-thick, thick, across)) * (0.92 + 0.08 * step(0.02, abs(fract(along * 5.0) - 0.5)));
  c = mix(c, metal, smoothstep(0.003, -0.003, wing));
  return mix(c, mix(vec3(0.62, 0.16, 0.10), vec3(1.15, 0.42, 0.22), smoothstep(-0.1, 0.15, tip.y)), smoothstep(0.003, -0.003, fin));
}
