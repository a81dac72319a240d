precision highp float;
precision highp int;
uniform vec2 size;
uniform int samples;
out vec4 fragment;

const float PI = 3.14159265;
uint seed;

uint scramble(uint v) {
  v = v * 747796405u + 2891336453u;
  uint w = ((v >> ((v >> 28u) + 4u)) ^ v) * 277803737u;
  return (w >> 22u) ^ w;
}
float rnd() { seed = scramble(seed); return float(seed >> 8u) / 16777216.0; }
vec2 rnd2() { return vec2(rnd(), rnd()); }
vec2 disc() { float r = sqrt(rnd()), a = 2.0 * PI * rnd(); return r * vec2(cos(a), sin(a)); }

// One round of mixing is enough for noise; `rnd` takes the slower, better one.
float mixBits(uint h) {
  h ^= h >> 15u; h *= 0x2c1b3c6du; h ^= h >> 12u; h *= 0x297a2d39u;
  return float(h >> 8u) / 16777216.0;
}
float hash(vec2 p) {
  uvec2 q = uvec2(ivec2(floor(p)));
  return mixBits(q.x * 0x9e3779b9u ^ q.y * 0x85ebca6bu);
}
float hash(vec3 p) {
  uvec3 q = uvec3(ivec3(floor(p)));
  return mixBits(q.x * 0x9e3779b9u ^ q.y * 0x85ebca6bu ^ q.z * 0xc2b2ae35u);
}
float hash1(float x) { return hash(vec2(x, 17.0)); }
vec2 hash2(vec2 p) { return vec2(hash(p), hash(p + vec2(57.0, 113.0))); }

float noise(vec2 p) {
  vec2 i = floor(p), f = p - i;
  f = f * f * f * (f * (f * 6.0 - 15.0) + 10.0);
  return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x),
             mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}
// Value and slope.
vec3 noised(vec2 p) {
  vec2 i = floor(p), f = p - i;
  vec2 u = f * f * f * (f * (f * 6.0 - 15.0) + 10.0);
  vec2 du = 30.0 * f * f * (f * (f - 2.0) + 1.0);
  float a = hash(i), b = hash(i + vec2(1, 0)), c = hash(i + vec2(0, 1)), d = hash(i + vec2(1, 1));
  float k = a - b - c + d;
  return vec3(a + (b - a) * u.x + (c - a) * u.y + k * u.x * u.y,
              du * (vec2(b - a, c - a) + k * u.yx));
}
float noise(vec3 p) {
  vec3 i = floor(p), f = p - i;
  f = f * f * (3.0 - 2.0 * f);
  return mix(mix(mix(hash(i), hash(i + vec3(1, 0, 0)), f.x),
                 mix(hash(i + vec3(0, 1, 0)), hash(i + vec3(1, 1, 0)), f.x), f.y),
             mix(mix(hash(i + vec3(0, 0, 1)), hash(i + vec3(1, 0, 1)), f.x),
                 mix(hash(i + vec3(0, 1, 1)), hash(i + vec3(1, 1, 1)), f.x), f.y), f.z);
}
const mat2 TURN = mat2(0.8, 0.6, -0.6, 0.8);
float fbm(vec2 p, int octaves) {
  float a = 0.5, s = 0.0;
  for (int i = 0; i < octaves; i++) { s += a * noise(p); p = TURN * p * 2.03 + 11.3; a *= 0.5; }
  return s;
}
float fbm(vec3 p, int octaves) {
  float a = 0.5, s = 0.0;
  for (int i = 0; i < octaves; i++) {
    s += a * noise(p); p.xz = TURN * p.xz; p = p * 2.03 + 7.7; a *= 0.5;
  }
  return s;
}
mat2 rot(float a) { float c = cos(a), s = sin(a); return mat2(c, -s, s, c); }
float smin(float a, float b, float k) {
  float h = max(k - abs(a - b), 0.0) / k;
  return min(a, b) - h * h * k * 0.25;
}
float remap(float x, float a, float b) { return clamp((x - a) / (b - a), 0.0, 1.0); }

// Boards laid side by side along y; `gap` is 0 between them.
float planks(vec2 p, out float gap) {
  float i = floor(p.x), f = abs(fract(p.x) - 0.5);
  gap = smoothstep(0.492, 0.482, f);
  vec2 q = vec2(p.x * 7.0, p.y * 0.7 + 19.0 * hash1(i));
  float rings = sin(6.0 * fbm(q * vec2(1.0, 0.5), 4) * 6.28 + q.x * 1.5);
  return 0.5 + 0.22 * rings + 0.35 * (fbm(q * vec2(9.0, 0.8), 4) - 0.5) + 0.3 * (hash1(i + 3.0) - 0.5);
}

vec3 sunFrom(float azimuth, float height) {
  float a = radians(azimuth), h = radians(height);
  return vec3(sin(a) * cos(h), sin(h), cos(a) * cos(h));
}
// Looks from `ro` to `at`; `zoom` is the focal length in half heights of the picture.
vec3 look(vec3 ro, vec3 at, vec2 uv, float zoom) {
  vec3 f = normalize(at - ro), r = normalize(cross(vec3(0, 1, 0), f)), u = cross(f, r);
  return normalize(uv.x * r + uv.y * u + zoom * f);
}
// Lens with an opening: moves the eye and keeps what lies at `focus` sharp.
void lens(inout vec3 ro, inout vec3 rd, vec3 at, float open, float focus) {
  vec3 f = normalize(at - ro), r = normalize(cross(vec3(0, 1, 0), f)), u = cross(f, r);
  vec2 d = disc() * open;
  vec3 hit = ro + rd * focus / max(dot(rd, f), 0.01);
  ro += r * d.x + u * d.y;
  rd = normalize(hit - ro);
}

// Light scattered by air and dust on the way out of the atmosphere.
vec2 airSphere(vec3 o, vec3 d, float r) {
  float b = dot(o, d), c = dot(o, o) - r * r, h = b * b - c;
  if (h < 0.0) return vec2(1e9, -1e9);
  h = sqrt(h);
  return vec2(-b - h, -b + h);
}
vec3 atmosphere(vec3 rd, vec3 sun, float dust) {
  const vec3 AIR = vec3(5.8e-6, 13.5e-6, 33.1e-6);
  float dustiness = 21e-6 * dust;
  rd.y = max(rd.y, 0.0);
  rd = normalize(rd);
  vec3 o = vec3(0, 6371e3 + 200.0, 0);
  float far = airSphere(o, rd, 6471e3).y, mu = dot(rd, sun), g = 0.76;
  float phaseAir = 3.0 / (16.0 * PI) * (1.0 + mu * mu);
  float phaseDust = 3.0 / (8.0 * PI) * ((1.0 - g * g) * (1.0 + mu * mu)) /
                    ((2.0 + g * g) * pow(1.0 + g * g - 2.0 * g * mu, 1.5));
  vec3 sumAir = vec3(0), sumDust = vec3(0);
  // Ozone takes the green out of a low sun.
  const vec3 OZONE = vec3(0.65e-6, 1.88e-6, 0.085e-6);
  float depthAir = 0.0, depthDust = 0.0, depthOzone = 0.0, before = 0.0;
  const int N = 10;
  for (int i = 0; i < N; i++) {
    float next = far * pow(float(i + 1) / float(N), 2.0), step = next - before;
    vec3 p = o + rd * (before + 0.5 * step);
    before = next;
    float h = length(p) - 6371e3, a = exp(-h / 8000.0) * step, d = exp(-h / 1200.0) * step;
    depthAir += a; depthDust += d;
    depthOzone += max(1.0 - abs(h - 25e3) / 15e3, 0.0) * step;
    float out1 = airSphere(p, sun, 6471e3).y, la = 0.0, ld = 0.0, lo = 0.0;
    const int M = 4;
    for (int j = 0; j < M; j++) {
      vec3 q = p + sun * out1 * (float(j) + 0.5) / float(M);
      float hh = max(length(q) - 6371e3, 0.0);
      la += exp(-hh / 8000.0); ld += exp(-hh / 1200.0);
      lo += max(1.0 - abs(hh - 25e3) / 15e3, 0.0);
    }
    la *= out1 / float(M); ld *= out1 / float(M); lo *= out1 / float(M);
    vec3 through = exp(-(AIR * (depthAir + la) + dustiness * 1.1 * (depthDust + ld) + OZONE * (depthOzone + lo)));
    sumAir += a * through; sumDust += d * through;
  }
  vec3 sky = 20.0 * (sumAir * AIR * phaseAir + sumDust * dustiness * phaseDust);
  // Light scattered more than once whitens the horizon by day.
  float bright = dot(sky, vec3(0.25, 0.45, 0.3));
  return mix(sky, bright * vec3(0.98, 1.0, 1.08), 0.7 * exp(-rd.y * 7.0) * smoothstep(0.02, 0.25, sun.y));
}
// Colour of direct sunlight on the ground at that height of the sun.
vec3 sunlight(vec3 sun) {
  float path = 1.0 / (max(sun.y, 0.0) + 0.05);
  return 5.0 * exp(-vec3(0.055, 0.13, 0.30) * path);
}

#ifdef STAGE
vec4 expose(vec2 pixel);
#else
vec3 shade(vec2 pixel);
vec4 expose(vec2 pixel) { return vec4(shade(pixel), 1); }
#endif

void main() {
  vec4 sum = vec4(0);
  for (int i = 0; i < samples; i++) {
    seed = uint(gl_FragCoord.x) * 1973u + uint(gl_FragCoord.y) * 9277u + uint(i) * 26699u + 1u;
    seed = scramble(seed);
    vec2 jitter = vec2(rnd(), rnd()) - 0.5;
    vec4 c = expose((2.0 * (gl_FragCoord.xy + jitter) - size) / size.y);
    // A single very bright ray would leave a white dot.
    sum += min(max(c, 0.0), 40.0);
  }
  fragment = sum / float(samples);
}
