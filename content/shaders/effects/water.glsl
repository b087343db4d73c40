// Water within the graphic's outline: the first picture flows, the second ripples it, the third rises in it as bubbles.
// a: how far the first and the second have flowed. b: the ripple's strength across and upwards, the brightness, how far the bubbles have risen.
vec4 shade(vec4 c, vec2 uv) {
  vec2 ripple = (second(uv + a.zw).rg - 0.5) * b.xy * 0.2;
  vec4 water = first(uv + a.xy + ripple);
  vec4 bubbles = third(uv + ripple * 0.4 - vec2(0.0, b.w));
  water.rgb *= b.z / 3.0;
  return (water * (1.0 - bubbles.a * paint.a) + bubbles * paint.a) * c.a;
}
