// Burns the graphic away. The first picture says what goes first (white); the second has the colours of the edge, hottest at the left.
// a: how much is left, the softness of the edge, the width of its glow, how ragged it is. b: the glow's fall, its strength, whether there is one, whether it chars red.
vec4 shade(vec4 c, vec2 uv) {
  float when = mix(first(uv).r, first(uv * 3.0).g, clamp(a.w, 0.0, 1.0));
  float soft = max(a.y * 0.15, 1e-3), glow = max(a.z * 0.6, 1e-3);
  float ahead = a.x * (1.0 + soft + 1.5 * glow) - when;
  float heat = pow(1.0 - clamp((ahead - soft) / glow, 0.0, 1.0) + 1e-6, max(b.x, 1e-3));
  float charred = 1.0 - clamp((ahead - soft) / (1.5 * glow), 0.0, 1.0);
  c.rgb *= mix(vec3(1.0), vec3(0.7, 0.08, 0.02), charred * b.w);
  c.rgb = mix(c.rgb, second(inside(vec2(1.0 - heat, 0.5))).rgb * b.y * c.a, smoothstep(0.0, 0.5, heat) * b.z);
  return c * clamp(ahead / soft, 0.0, 1.0);
}
