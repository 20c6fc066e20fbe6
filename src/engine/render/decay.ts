/** For the quads' shader: a premultiplied colour when only the share `left` of its picture is still there. */
export const DECAY = `
float lattice(vec2 at) {
  return fract(43.0 * sin(at.x + 7.0 * at.y));
}

float valueNoise(vec2 at) {
  vec2 cell = floor(at);
  vec2 w = fract(at);
  w = w * w * (3.0 - 2.0 * w);
  float lower = mix(lattice(cell), lattice(cell + vec2(1.0, 0.0)), w.x);
  float upper = mix(lattice(cell + vec2(0.0, 1.0)), lattice(cell + vec2(1.0, 1.0)), w.x);
  return mix(lower, upper, w.y);
}

float cloud(vec2 uv) {
  float noise = 0.0;
  for (float octave = 2.0; octave < 65.0; octave *= 2.0) noise += valueNoise(octave * 3.5 * uv) / octave;
  return noise;
}

vec4 burn(vec4 color, vec2 uv, float left) {
  float noise = cloud(uv);
  float gone = 1.0 - left;
  float front = fract(0.9999 * gone);
  color *= smoothstep(front / 1.2, front + 0.1, noise);
  vec3 glow = mix(color.rgb, color.rgb * vec3(120.0, 40.0, 5.0) * (1.0 - color.a), gone);
  // Towards its edge the picture turns into embers, which keep their light while it fades; behind them is nothing.
  float edge = 1.0 - color.a;
  vec3 lit = mix(min(glow, 1.0) * left, vec3(1.0, 0.36, 0.06) * sqrt(left), edge);
  return vec4(lit, left) * smoothstep(0.0, 0.3, color.a);
}

vec4 dissolve(vec4 color, vec2 uv, float left) {
  float depth = cloud(uv) - mix(0.85, 0.12, left);
  // The light of the edge falls on both pictures.
  float light = exp(-28.0 * abs(depth)) * min(1.0, 8.0 * left * (1.0 - left));
  return color * smoothstep(0.0, 0.04, depth) + vec4(vec3(1.0, 0.82, 0.45) * 1.3 * light * color.a, 0.0);
}`;
