// Follows light through a scene of solid things. Needs of the scene:
// `map` the distance to the nearest surface, `stuff` what it is made of, `around` the light from outside.
struct Stuff { vec3 color; float shine; float rough; vec3 glow; };
float map(vec3 p);
Stuff stuff(vec3 p, vec3 n);
vec3 around(vec3 rd);

float trace(vec3 ro, vec3 rd, float far, int steps) {
  float t = 0.0;
  for (int i = 0; i < steps; i++) {
    float d = map(ro + rd * t);
    if (d < 0.0003 + 0.0002 * t) return t;
    t += d * 0.92;
    if (t > far) return -1.0;
  }
  return -1.0;
}
vec3 normalOf(vec3 p) {
  vec2 e = vec2(0.0006, 0);
  return normalize(vec3(map(p + e.xyy) - map(p - e.xyy), map(p + e.yxy) - map(p - e.yxy), map(p + e.yyx) - map(p - e.yyx)));
}
vec3 ball() { float z = 2.0 * rnd() - 1.0, a = 2.0 * PI * rnd(); return vec3(sqrt(1.0 - z * z) * vec2(cos(a), sin(a)), z); }
vec3 follow(vec3 ro, vec3 rd, vec3 sun, float sunSize, vec3 sunColor, float far, vec3 behind) {
  vec3 c = vec3(0), w = vec3(1);
  for (int b = 0; b < 3; b++) {
    float t = trace(ro, rd, far, b == 0 ? 150 : 70);
    if (t < 0.0) return c + w * (b == 0 ? behind : around(rd));
    vec3 p = ro + rd * t, n = normalOf(p);
    Stuff s = stuff(p, n);
    c += w * (b == 0 ? s.glow : min(s.glow, 1.5));
    float f = s.shine <= 0.0 ? 0.0 : s.shine + (1.0 - s.shine) * pow(1.0 - max(dot(-rd, n), 0.0), 5.0) * (1.0 - s.rough);
    ro = p + n * 0.002;
    if (rnd() < f) {
      rd = normalize(reflect(rd, n) + s.rough * ball() * 0.6);
      if (dot(rd, n) < 0.0) rd = reflect(rd, n);
      // Reflections of the sun itself.
      c += w * sunColor * 2.0 * smoothstep(1.0 - sunSize * 0.25 - 0.1 * s.rough, 1.0, dot(rd, sun)) / (1.0 + 20.0 * s.rough);
      continue;
    }
    w *= s.color;
    vec3 l = normalize(sun + sunSize * ball());
    float lit = dot(n, l);
    if (lit > 0.0 && trace(ro, l, far, 60) < 0.0) c += w * sunColor * lit;
    rd = normalize(n + ball() * 0.999);
  }
  return c;
}
float box(vec3 p, vec3 b, float r) { vec3 q = abs(p) - b + r; return length(max(q, 0.0)) + min(max(q.x, max(q.y, q.z)), 0.0) - r; }
float cylinder(vec3 p, float r, float h, float round) {
  vec2 d = vec2(length(p.xz) - r + round, abs(p.y) - h + round);
  return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - round;
}
float egg(vec3 p, vec3 r) { float k = length(p / r); return k * (k - 1.0) / length(p / (r * r)); }
float rod(vec3 p, vec3 a, vec3 b, float ra, float rb) {
  vec3 d = b - a;
  float h = clamp(dot(p - a, d) / dot(d, d), 0.0, 1.0);
  return length(p - a - d * h) - mix(ra, rb, h);
}
// Out-of-focus discs over a soft ground.
vec3 bokeh(vec2 p, vec3 low, vec3 high, vec3 one, vec3 two, float amount) {
  vec3 c = mix(low, high, smoothstep(-1.0, 1.0, p.y + 0.8 * (fbm(p * 1.3, 3) - 0.5)));
  for (int l = 0; l < 3; l++) {
    float s = 0.24 + 0.15 * float(l);
    vec2 q = p / s + float(l) * 7.3, i = floor(q);
    for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) {
      vec2 k = i + vec2(x, y);
      float h = hash(k * 1.7 + float(l) * 31.0);
      if (h > amount) continue;
      float d = length(q - k - 0.5 - 0.8 * (hash2(k) - 0.5)), r = 0.3 + 0.28 * hash(k + 5.0);
      c += mix(one, two, hash(k + 2.0)) * (0.25 + hash(k + 9.0)) * smoothstep(r, r * 0.9, d) * (0.72 + 0.28 * smoothstep(r * 0.4, r, d));
    }
  }
  return c;
}
