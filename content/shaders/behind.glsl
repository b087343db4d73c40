// How a graphic is mixed with a copy of what lies behind it. The numbers are those of the game's `Blend`, counted from Darken.
uniform sampler2D behind;
uniform int blend;

float lightness(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }
float lowest(vec3 c) { return min(c.r, min(c.g, c.b)); }
float highest(vec3 c) { return max(c.r, max(c.g, c.b)); }

vec3 withLightness(vec3 c, float wanted) {
  c += wanted - lightness(c);
  if (lowest(c) < 0.0) c = wanted + (c - wanted) * wanted / (wanted - lowest(c));
  if (highest(c) > 1.0) c = wanted + (c - wanted) * (1.0 - wanted) / (highest(c) - wanted);
  return c;
}

vec3 withSaturationOf(vec3 c, vec3 other) { return (c - lowest(c)) * (highest(other) - lowest(other)) / max(highest(c) - lowest(c), 1e-4); }

vec3 burn(vec3 b, vec3 s) { return 1.0 - (1.0 - b) / max(s, 1e-4); }
vec3 dodge(vec3 b, vec3 s) { return b / max(1.0 - s, 1e-4); }
vec3 hardLight(vec3 b, vec3 s) { return mix(2.0 * b * s, 1.0 - 2.0 * (1.0 - b) * (1.0 - s), step(0.5, s)); }

vec3 blended(vec3 b, vec3 s) {
  switch (blend) {
    case 0: return min(b, s);
    case 1: return b * s;
    case 2: return burn(b, s);
    case 3: return b + s - 1.0;
    case 4: return lightness(s) < lightness(b) ? s : b;
    case 5: return max(b, s);
    case 6: return b + s - b * s;
    case 7: return dodge(b, s);
    case 8: return b + s;
    case 9: return lightness(s) > lightness(b) ? s : b;
    case 10: return hardLight(s, b);
    case 11: return (1.0 - 2.0 * s) * b * b + 2.0 * s * b;
    case 12: return hardLight(b, s);
    case 13: return mix(clamp(burn(b, 2.0 * s), 0.0, 1.0), clamp(dodge(b, 2.0 * s - 1.0), 0.0, 1.0), step(0.5, s));
    case 14: return b + 2.0 * s - 1.0;
    case 15: return mix(min(b, 2.0 * s), max(b, 2.0 * s - 1.0), step(0.5, s));
    case 16: return step(1.0, b + s);
    case 17: return abs(b - s);
    case 18: return b + s - 2.0 * b * s;
    case 19: return b - s;
    case 20: return b / max(s, 1e-4);
    case 21: return withLightness(withSaturationOf(s, b), lightness(b));
    case 22: return withLightness(withSaturationOf(b, s), lightness(b));
    case 23: return withLightness(s, lightness(b));
    default: return withLightness(b, lightness(s));
  }
}

vec4 overBehind(vec4 c) {
  vec3 there = texelFetch(behind, ivec2(gl_FragCoord.xy), 0).rgb;
  return vec4(clamp(blended(there, c.rgb / max(c.a, 1e-4)), 0.0, 1.0) * c.a, c.a);
}
