// A band of light. The first picture says when it passes each place: white first, black last.
// a: where it is (1 before, 0 after), its width, its strength, how much the graphic's own light and dark bend it. b.x: 1 shows only the light.
vec4 shade(vec4 c, vec2 uv) {
  float bright = dot(c.rgb, vec3(0.299, 0.587, 0.114)) / max(c.a, 1e-3);
  float reach = a.y + 0.5 * abs(a.w);
  float away = first(inside(uv)).r + (bright - 0.5) * a.w - mix(-reach, 1.0 + reach, a.x);
  float band = 1.0 - smoothstep(0.0, max(a.y, 1e-3), abs(away));
  float light = band * band * a.z * paint.a * (0.35 + 0.65 * bright) * c.a;
  vec4 lit = vec4(c.rgb * (1.0 + 0.5 * light) + paint.rgb * light * 0.8, c.a);
  return mix(lit, vec4(paint.rgb, 1.0) * min(light, 1.0), b.x);
}
