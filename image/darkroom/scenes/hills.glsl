#include terrain
#include solid
// Hills in the morning mist, a lane with cypresses leading to a farm.
float ground(vec2 p, int octaves) {
  float h = 3.4 * noise(p * vec2(0.040, 0.052) + vec2(3.2, 1.4)) + 1.3 * noise(p * 0.10 + 4.0) + 0.3 * noise(p * 0.25);
  return octaves > 8 ? h + 0.02 * noise(p * 3.0) + 0.012 * sin(p.x * 6.0 + p.y * 3.5) : h;
}
float lane(float z) { return 4.5 + 3.4 * sin(z * 0.085 + 0.9) + 1.0 * sin(z * 0.21); }
vec4 farm() { vec2 at = vec2(lane(37.0) + 0.6, 38.5); return vec4(at.x, ground(at, 8), at.y, 0.0); }
float cypresses(vec3 p) {
  float d = 1e3;
  float k = floor(p.z / 1.5 + 0.5);
  for (int i = -1; i <= 1; i++) for (int s = -1; s <= 1; s += 2) {
    float z = (k + float(i)) * 1.5;
    if (z < 15.0 || z > 37.0) continue;
    float h = 0.85 + 0.45 * hash1(k + float(i) + 40.0 * float(s));
    vec2 at = vec2(lane(z) + 0.36 * float(s), z);
    vec3 q = p - vec3(at.x, ground(at, 8) + h * 0.5, at.y);
    d = min(d, egg(q, vec3(0.13, h * 0.55, 0.13)));
  }
  for (int i = 0; i < 4; i++) {
    vec4 f = farm();
    vec2 at = f.xz + vec2(0.9 + 0.42 * float(i % 2), -0.6 + 0.55 * float(i));
    d = min(d, egg(p - vec3(at.x, ground(at, 8) + 0.55, at.y), vec3(0.15, 0.75, 0.15)));
  }
  return d * 0.8 + 0.02 * noise(p * 22.0);
}
float house(vec3 p) {
  vec4 f = farm(); p -= f.xyz; p.xz = rot(0.5) * p.xz;
  float d = max(box(p - vec3(0, 0.25, 0), vec3(0.62, 0.40, 0.36), 0.0), (p.y - 0.80 + abs(p.z) * 0.45) * 0.9);
  return min(d, max(box(p - vec3(-0.48, 0.4, 0.1), vec3(0.2, 0.70, 0.2), 0.0), p.y - 1.08 + abs(p.z - 0.1) * 0.4));
}
float map(vec3 p) { return min(min(cypresses(p), house(p)), (p.y - ground(p.xz, 8)) * 0.7); }
vec3 around(vec3 rd) { return vec3(0.5); }
Stuff stuff(vec3 p, vec3 n) { return Stuff(vec3(0.5), 0.0, 1.0, vec3(0)); }
vec3 shade(vec2 uv) {
  vec3 sun = sunFrom(-62.0, 8.5), ro = vec3(2.0, 0, 0);
  ro.y = ground(ro.xz, 8) + 2.3;
  vec3 rd = look(ro, vec3(4.6, ro.y - 0.75, 22.0), uv, 3.3);
  vec3 c = atmosphere(rd, sun, 1.2) * 1.55;
  float t = marchGround(ro, rd, 0.05, 300.0, 5.2), solid = -1.0, s = 10.0;
  float limit = t > 0.0 ? t : 60.0;
  for (int i = 0; i < 190 && s < min(limit, 48.0); i++) {
    vec3 p = ro + rd * s;
    float d = min(cypresses(p), house(p));
    if (d < 0.0015 * s * 0.2 + 0.001) { solid = s; break; }
    s += clamp(d * 0.8, 0.012, 0.6);
  }
  vec3 haze = mix(vec3(0.80, 0.72, 0.72), vec3(1.9, 1.25, 0.78), pow(max(dot(rd, sun), 0.0), 4.0));
  vec3 light = sunlight(sun) * 1.15, shadow = vec3(0.34, 0.40, 0.52);
  if (solid > 0.0) {
    vec3 p = ro + rd * solid, n = normalOf(p);
    vec3 k = mix(vec3(0.020, 0.042, 0.016), vec3(0.055, 0.085, 0.03), noise(p * 30.0));
    if (house(p) < cypresses(p)) k = n.y > 0.4 ? vec3(0.48, 0.22, 0.13) : vec3(0.66, 0.50, 0.34);
    c = k * (light * max(dot(n, sun), 0.0) + shadow);
    t = solid;
  } else if (t > 0.0) {
    vec3 p = ro + rd * t, n = groundNormal(p.xz, 0.02 + 0.001 * t, 9);
    float lit = max(dot(n, sun), 0.0) * groundShadow(p + n * 0.02, sun, 0.15, 5.2);
    // Long shadows of the cypresses.
    if (lit > 0.0 && p.z > 10.0 && p.z < 45.0) { float a = 0.08; for (int i = 0; i < 26; i++) { float d = cypresses(p + sun * a); if (d < 0.01) { lit *= 0.1; break; } a += clamp(d, 0.07, 0.6); if (a > 5.0) break; } }
    vec2 f = floor(p.xz * vec2(0.13, 0.10) + 0.8 * noise(p.xz * 0.09));
    float field = hash(f + 3.0);
    vec3 k = field < 0.4 ? vec3(0.20, 0.27, 0.065) : field < 0.7 ? vec3(0.42, 0.36, 0.13) : vec3(0.30, 0.21, 0.13);
    k *= 0.78 + 0.4 * fbm(p.xz * 1.9, 4) + 0.10 * sin((p.x * cos(field * 9.0) + p.z * sin(field * 9.0)) * 17.0) * smoothstep(40.0, 12.0, t);
    k = mix(k, vec3(0.72, 0.63, 0.50), smoothstep(0.17, 0.11, abs(p.x - lane(p.z))) * step(9.0, p.z) * step(p.z, 37.5));
    c = k * (light * lit + shadow * (0.5 + 0.5 * n.y));
  }
  if (t > 0.0) {
    vec3 p = ro + rd * t;
    float mist = 1.0 - exp(-t * 0.006 - 0.035 * max(t - 14.0, 0.0) * exp(-max(p.y - 1.0, 0.0) * 1.25));
    c = mix(c, haze, mist);
  }
  return c;
}
