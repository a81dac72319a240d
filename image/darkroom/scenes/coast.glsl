// A bay from above: deep water, shallows, surf, sand and pines.
float shore(vec2 p) {
  return p.x * 0.92 + 0.38 * p.y - 0.10 + 0.42 * sin(p.y * 1.5 + 0.6) + 0.36 * (fbm(p * 1.25 + 4.0, 6) - 0.5);
}
vec3 shade(vec2 uv) {
  vec2 p = uv * 1.05;
  float d = shore(p);
  vec2 sunAt = normalize(vec2(-0.7, 0.6));
  vec3 c;
  float sandEdge = 0.30 + 0.07 * (noise(p * 2.3) - 0.5);
  if (d < 0.0) {
    float depth = -d + 0.10 * (fbm(p * 3.2, 5) - 0.5) * smoothstep(0.0, 0.4, -d);
    c = mix(vec3(0.42, 0.66, 0.60), vec3(0.055, 0.42, 0.46), smoothstep(0.0, 0.26, depth));
    c = mix(c, vec3(0.010, 0.16, 0.27), smoothstep(0.15, 0.95, depth));
    // Weed and rocks on the ground of the sea, nets of light above the sand.
    float weed = smoothstep(0.56, 0.68, fbm(p * 4.6 + 8.0, 5)) * smoothstep(0.08, 0.22, depth) * smoothstep(1.1, 0.4, depth);
    c = mix(c, vec3(0.012, 0.13, 0.15), weed * 0.75);
    vec2 q = p * 34.0 + 1.8 * vec2(fbm(p * 13.0, 2), fbm(p * 13.0 + 5.0, 2));
    float net = pow(1.0 - abs(noise(q) * 2.0 - 1.0), 5.0) * 0.5 + pow(1.0 - abs(noise(q * 1.7 + 3.0) * 2.0 - 1.0), 5.0) * 0.4;
    c += vec3(0.22, 0.30, 0.26) * net * smoothstep(0.42, 0.02, depth);
    float swell = fbm(vec2(depth * 30.0 + 2.0 * noise(p * 3.0), dot(p, vec2(-0.3, 1.0)) * 3.5), 3);
    c *= 0.90 + 0.2 * swell;
    c += vec3(0.5) * smoothstep(0.80, 0.95, noise(p * vec2(130.0, 170.0))) * smoothstep(0.2, 0.9, depth) * 0.35;
    for (int i = 0; i < 3; i++) {
      float at = 0.012 + 0.062 * float(i) + 0.020 * (noise(p * 4.5 + float(i) * 9.0) - 0.5);
      float line = smoothstep(0.020, 0.0, abs(depth - at)) * smoothstep(0.30, 0.62, noise(p * 3.1 + float(i) * 17.0) + (i == 0 ? 0.5 : 0.0));
      float lace = smoothstep(0.34, 0.62, fbm(p * 44.0, 4) + 0.22 * line);
      c = mix(c, vec3(0.93, 0.97, 0.97), clamp(line * (0.35 + lace), 0.0, 1.0) * (1.0 - 0.18 * float(i)));
    }
  } else {
    float wet = smoothstep(0.05, 0.018, d + 0.02 * noise(p * 7.0));
    c = mix(vec3(0.80, 0.66, 0.46), vec3(0.50, 0.40, 0.28), wet) * (0.90 + 0.14 * fbm(p * 22.0, 4) + 0.08 * noise(p * 150.0));
    // Umbrellas in two rows with towels beside them.
    vec2 along = vec2(dot(p, normalize(vec2(-0.38, 0.92))), d);
    for (int r = 0; r < 2; r++) {
      float row = 0.105 + 0.062 * float(r), cell = 0.088, i = floor(along.x / cell), h = hash1(i + float(r) * 33.0);
      if (h < 0.25 || abs(along.x) > 0.8) continue;
      vec2 q = vec2((fract(along.x / cell) - 0.5) * cell + 0.014 * (h - 0.5), along.y - row + 0.012 * (hash1(i + 8.0) - 0.5));
      float shadow = smoothstep(0.022, 0.016, length(q + vec2(0.013, 0.012)));
      c *= 1.0 - 0.55 * shadow;
      vec2 t = abs(q - vec2(0.027, -0.002)) - vec2(0.0052, 0.0125);
      if (max(t.x, t.y) < 0.0) c = mix(vec3(0.85, 0.30, 0.22), vec3(0.20, 0.42, 0.58), step(0.5, hash1(i * 3.0 + float(r))));
      float u = length(q);
      if (u < 0.0185) {
        float a = atan(q.y, q.x) / (2.0 * PI) * 8.0;
        vec3 tint = h < 0.5 ? vec3(0.86, 0.22, 0.14) : h < 0.75 ? vec3(0.95, 0.72, 0.20) : vec3(0.16, 0.38, 0.56);
        c = mix(vec3(0.95), tint, step(0.5, fract(a * 0.5))) * (0.82 + 0.25 * dot(q / 0.0185, sunAt));
      }
    }
    if (d > sandEdge - 0.08) {
      // Crowns of trees, lit from one side, with their shadows on the sand.
      float best = -1.0; vec3 tree = vec3(0);
      for (int l = 0; l < 2; l++) {
        float S = l == 0 ? 0.062 : 0.094;
        vec2 g = p / S + float(l) * 5.5, k = floor(g);
        for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) {
          vec2 m = k + vec2(x, y), o = m + 0.5 + 0.7 * (hash2(m) - 0.5);
          vec2 world = (o - float(l) * 5.5) * S;
          if (shore(world) < sandEdge + 0.05 * hash(m + 3.0)) continue;
          vec2 q = (g - o);
          float r = (0.46 + 0.22 * hash(m + 9.0)) * (0.88 + 0.24 * noise(q * 9.0 + m * 7.0)), e = length(q) / r;
          if (length(q + vec2(0.35, 0.30)) / r < 1.0 && best < 0.0) c *= 0.82;
          if (e < 1.0) {
            float h = sqrt(1.0 - e * e) + hash(m + 13.0) * 0.8;
            if (h > best) { best = h; tree = mix(vec3(0.030, 0.072, 0.022), vec3(0.17, 0.24, 0.07), clamp(0.46 + 0.62 * dot(q / r, sunAt) + 0.5 * (noise(q * 15.0) - 0.5), 0.0, 1.0)); }
          }
        }
      }
      if (best > 0.0) c = tree;
    }
  }
  // A white boat with its wake.
  vec2 b = rot(-0.9) * (p - vec2(-0.56, 0.18));
  float wake = smoothstep(0.030 + 0.16 * -b.y, 0.0, abs(abs(b.x) - 0.10 * -b.y)) * smoothstep(0.0, -0.03, b.y) * smoothstep(-0.55, 0.0, b.y);
  c += vec3(0.45) * wake * (0.35 + 0.65 * fbm(p * 60.0, 3)) * step(d, 0.0);
  float hull = max(abs(b.x) - 0.0125 * sqrt(max(1.0 - (b.y - 0.0) / 0.045, 0.0)), abs(b.y) - 0.042);
  if (hull < 0.0) c = abs(b.x) < 0.006 && b.y < 0.005 && b.y > -0.03 ? vec3(0.55, 0.38, 0.22) : vec3(0.97);
  return c * 1.28;
}
