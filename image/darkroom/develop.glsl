#version 300 es
precision highp float;
precision highp int;
uniform sampler2D negative;
uniform vec2 size;
uniform float exposure, contrast, saturation, warmth, fade, grain, vignette, glow;
out vec4 fragment;

uint scramble(uint v) {
  v = v * 747796405u + 2891336453u;
  uint w = ((v >> ((v >> 28u) + 4u)) ^ v) * 277803737u;
  return (w >> 22u) ^ w;
}
float hash(ivec2 p) { return float(scramble(uint(p.x) + scramble(uint(p.y))) >> 8u) / 16777216.0; }
float grainAt(vec2 p) {
  ivec2 i = ivec2(p);
  float s = 0.0;
  for (int y = -1; y <= 1; y++)
    for (int x = -1; x <= 1; x++)
      s += (hash(i + ivec2(x, y)) - 0.5) * (x == 0 && y == 0 ? 1.0 : x == 0 || y == 0 ? 0.45 : 0.2);
  return s;
}
// Bright colours bleach towards white as they do on film.
vec3 film(vec3 x) {
  x = x * mat3(0.59719, 0.35458, 0.04823, 0.07600, 0.90834, 0.01566, 0.02840, 0.13383, 0.83777);
  x = (x * (x + 0.0245786) - 0.000090537) / (x * (0.983729 * x + 0.4329510) + 0.238081);
  x = x * mat3(1.60475, -0.53108, -0.07367, -0.10208, 1.10813, -0.00605, -0.00327, -0.07276, 1.07602);
  return clamp(x, 0.0, 1.0);
}
void main() {
  vec2 uv = gl_FragCoord.xy / size;
#ifdef STAGE
  // A cut-out: what stands on the stage, and its shadow as darkness that lies over any ground.
  vec4 cut = texture(negative, uv);
  fragment = vec4(pow(clamp(cut.rgb / max(cut.a, 1e-4), 0.0, 1.0), vec3(1.0 / 2.2)), clamp(cut.a, 0.0, 1.0));
  return;
#endif
  vec3 c = texture(negative, uv).rgb;
  vec3 halo = vec3(0);
  for (int l = 2; l < 8; l++) {
    // Four taps hide the squares of the small copies.
    vec2 d = 0.5 * exp2(float(l)) / size;
    for (int k = 0; k < 4; k++)
      halo += 0.25 * textureLod(negative, uv + d * vec2(k % 2 == 0 ? -1.0 : 1.0, k < 2 ? -1.0 : 1.0), float(l)).rgb;
  }
  c = mix(c, halo / 6.0, glow);
  c *= exposure * vec3(1.0 + warmth, 1.0, 1.0 - warmth);
  vec2 v = (uv - 0.5) * vec2(size.x / max(size.x, size.y), size.y / max(size.x, size.y)) * 2.0;
  c *= 1.0 - vignette * smoothstep(0.3, 1.5, length(v));
  c = film(c);
  c = pow(c, vec3(1.0 / 2.2));
  c = mix(vec3(0.5), c, contrast);
  float l = dot(c, vec3(0.3, 0.59, 0.11));
  c = mix(vec3(l), c, saturation);
  c = c * (1.0 - fade) + fade * vec3(0.62, 0.6, 0.66) * (1.0 - c) + 0.0;
  c += grain * grainAt(gl_FragCoord.xy) * (0.35 + 1.3 * l * (1.0 - l) * 2.0);
  fragment = vec4(c, 1);
}
