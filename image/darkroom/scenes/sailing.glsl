#include sea
#include clouds
#include figures
vec3 sun;
vec3 heaven(vec3 ro, vec3 rd) {
  vec3 sky = atmosphere(rd, sun, 0.5) * 1.15;
  vec4 c = clouds(ro, rd, sun, sunlight(sun) * 0.55, vec3(0.42, 0.52, 0.68) * 0.9, 700.0, 1100.0, 0.56, 0.0022, 1.0);
  return sky * c.a + c.rgb;
}
vec3 withBoat(vec3 ro, vec3 rd, vec3 behind) {
  const float AWAY = 52.0;
  float t = (AWAY - ro.z) / rd.z;
  if (t < 0.0) return behind;
  vec2 p = (ro + rd * t).xy - vec2(5.5, 0.0);
  p = rot(0.10) * p;
  if (length(p - vec2(0, 6)) > 9.0) return behind;
  float far = 0.02;
  // Hull.
  float top = 1.05 + 0.012 * p.x * p.x, keel = -0.5 + 0.022 * p.x * p.x;
  float hull = max(max(p.y - top, keel - p.y), max(p.x - 4.1 - 0.35 * p.y, -3.5 - p.x));
  vec3 c = behind;
  // Sails bow out and let the light through.
  float y = (p.y - 1.9) / 9.6;
  float mast = 0.35, aft = mast - 3.3 * pow(max(1.0 - y, 0.0), 0.82);
  float mainSail = max(max(p.x - mast + 0.12, aft - p.x), max(-y * 9.6, (y - 1.0) * 9.6));
  float j = (p.y - 1.25) / 8.6, lead = mast + 3.4 * (1.0 - j), clew = mast + 0.1 + 0.35 * sin(j * 3.1);
  float jib = max(max(p.x - lead, clew - p.x), max(-j * 8.6 + 0.3 * (p.x - mast) - 0.4, (j - 1.0) * 8.6));
  vec3 cloth = vec3(0.95, 0.93, 0.88);
  float seam = 0.95 + 0.05 * smoothstep(0.03, 0.08, abs(fract(y * 7.0 - p.x * 0.12) - 0.5));
  float belly = clamp((p.x - aft) / max(mast - aft, 0.3), 0.0, 1.0);
  c = mix(c, cloth * seam * (1.15 - 0.55 * belly + 0.1 * y), smoothstep(far, -far, mainSail));
  float front = clamp((p.x - clew) / max(lead - clew, 0.3), 0.0, 1.0);
  c = mix(c, cloth * (0.72 + 0.55 * front), smoothstep(far, -far, jib));
  c = mix(c, vec3(0.16, 0.15, 0.15), smoothstep(far, -far, max(abs(p.x - mast) - 0.055, abs(p.y - 6.3) - 5.6)));
  c = mix(c, vec3(0.25), smoothstep(far, -far, max(abs(p.y - 1.85 + 0.05 * (p.x - mast)) - 0.07, abs(p.x + 1.2) - 1.6)));
  vec3 paint = mix(vec3(0.05, 0.09, 0.17), vec3(0.9), smoothstep(0.72, 0.78, p.y / top));
  c = mix(c, paint * (0.75 + 0.25 * (p.x + 3.5) / 7.0), smoothstep(far, -far, hull));
  float cabin = max(abs(p.x - 0.4) - 1.5 + 0.5 * (p.y - 1.0), max(p.y - 1.62, 0.95 - p.y));
  c = mix(c, vec3(0.82, 0.80, 0.76) * (p.y > 1.2 && p.y < 1.45 && abs(fract(p.x * 1.4) - 0.5) < 0.3 ? 0.25 : 1.0), smoothstep(far, -far, cabin));
  float crew = min(limb(p, vec2(-2.1, 1.1), vec2(-2.0, 1.75), 0.2, 0.17), length(p - vec2(-1.97, 2.08)) - 0.125);
  crew = min(crew, min(limb(p, vec2(-2.75, 1.1), vec2(-2.85, 1.7), 0.2, 0.16), length(p - vec2(-2.83, 2.0)) - 0.12));
  vec3 coat = p.x > -2.4 ? vec3(0.55, 0.08, 0.06) : vec3(0.8, 0.6, 0.2);
  return mix(c, p.y > 1.92 ? vec3(0.3, 0.18, 0.12) : coat * 0.8, smoothstep(far, -far, crew));
}
vec3 shade(vec2 uv) {
  sun = sunFrom(38.0, 27.0);
  vec3 ro = vec3(0, 2.3, 0), at = vec3(1.0, 5.2, 50.0);
  vec3 rd = look(ro, at, uv, 3.1);
  if (rd.y > -0.001) {
    vec3 sky = heaven(ro, rd);
    // A coast far away.
    float h = 0.011 + 0.030 * fbm(vec2(rd.x / rd.z * 5.0 + 3.0, 1.0), 6) * smoothstep(0.12, -0.3, rd.x);
    sky = mix(sky, vec3(0.42, 0.53, 0.66), smoothstep(0.0005, -0.0005, rd.y - h + 0.016) * 0.8);
    return withBoat(ro, rd, sky);
  }
  float t = -ro.y / rd.y;
  vec3 p = ro + rd * t;
  vec3 n = waveNormal(p.xz * 0.75, 0.02 + t * 0.001, 0.85, 14);
  n = normalize(mix(n, vec3(0, 1, 0), smoothstep(40.0, 900.0, t) * 0.35));
  vec3 r = reflect(rd, n);
  r.y = abs(r.y) + 0.002;
  r = normalize(r);
  float f = 0.02 + 0.98 * pow(1.0 - max(dot(-rd, n), 0.0), 5.0);
  float h = waves(p.xz * 0.75, 6);
  vec3 deep = mix(vec3(0.004, 0.035, 0.060), vec3(0.02, 0.13, 0.15), h * h * 1.1) * 1.3;
  vec3 mirrored = atmosphere(r, sun, 0.5) * 1.15 + vec3(0.12) + sunlight(sun) * 14.0 * smoothstep(0.9985, 0.9997, dot(r, sun));
  vec3 c = mix(deep, withBoat(p, r, mirrored), clamp(f, 0.0, 1.0));
  float cap = smoothstep(0.60, 0.72, h + 0.28 * (fbm(p.xz * 1.7, 4) - 0.5)) * smoothstep(0.5, 0.65, noise(p.xz * 0.12));
  float bow = smoothstep(0.9, 0.0, abs(p.z - 51.0)) * smoothstep(6.5, 3.0, abs(p.x - 4.5)) * noise(p.xz * 5.0);
  c = mix(c, vec3(0.75, 0.8, 0.84), clamp(cap * 0.6 + bow, 0.0, 1.0));
  c = mix(c, vec3(0.55, 0.68, 0.82), 1.0 - exp(-t * 0.0006));
  return withBoat(ro, rd, c);
}
