// Flames rise within the graphic's outline. The first picture is their noise.
// a: how far they have risen, how high they reach, how many stand side by side, how much of the graphic gives way to them. b.x: their opacity.
vec4 shade(vec4 c, vec2 uv) {
  vec2 at = vec2(uv.x * a.z, uv.y * 0.45);
  float large = first(at - vec2(0.0, a.x)).r;
  float small = first(at * vec2(2.0, 1.5) + vec2((large - 0.5) * 0.35, -2.0 * a.x)).g;
  float heat = (large + small - 1.0) * (0.9 + 1.1 * uv.y) + (1.0 - uv.y) * 1.25 * a.y - 0.36 - (1.0 - c.a) * a.w;
  vec3 flame = vec3(1.0, 0.16, 0.02) + vec3(0.0, 0.7, 0.06) * smoothstep(0.06, 0.6, heat) + vec3(0.0, 0.14, 0.7) * smoothstep(0.55, 1.1, heat);
  float burning = smoothstep(0.0, 0.14, heat) * b.x;
  vec4 upon = vec4(mix(c.rgb, max(c.rgb * 0.6, flame * c.a), burning * 0.85), c.a);
  return mix(upon, vec4(flame, 1.0) * burning * smoothstep(0.0, 0.25, c.a), a.w);
}
