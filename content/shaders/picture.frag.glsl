// Colours are premultiplied by their alpha and every step is linear, so nothing has to be divided by it.
in vec2 at;
in vec4 color;
in float cover;
#ifdef GRADED
in vec4 shift;
in vec2 turn;
#endif
#ifdef CLIPPED
in vec2 place;
uniform vec4 clipX;                     // the clip's own x axis in pixels, its offset, half the width
uniform vec4 clipY;
#endif
#ifdef SHADED
in vec2 within;
#endif

uniform sampler2D picture;

out vec4 result;

void main() {
  vec4 c = texture(picture, at);
#ifdef SHADED
  c = shade(c, within);
#endif
#ifdef GRADED
  const vec3 grey = vec3(0.57735027);
  c.rgb = c.rgb * turn.y + cross(grey, c.rgb) * turn.x + grey * dot(grey, c.rgb) * (1.0 - turn.y);
  c.rgb = mix(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.rgb, shift.x);
  c.rgb = (c.rgb - 0.5 * c.a) * shift.y + 0.5 * c.a;
  c.rgb = clamp(c.rgb * color.rgb + shift.z * c.a, 0.0, c.a);
#else
  c.rgb = min(c.rgb * color.rgb, c.a);
#endif
  result = vec4(c.rgb * color.a, c.a * cover);
#ifdef BEHIND
  result = overBehind(vec4(result.rgb, c.a * color.a));
#endif
#ifdef CLIPPED
  vec2 depth = vec2(clipX.w, clipY.w) - abs(vec2(dot(place, clipX.xy) + clipX.z, dot(place, clipY.xy) + clipY.z));
  result *= clamp(depth.x + 0.5, 0.0, 1.0) * clamp(depth.y + 0.5, 0.0, 1.0);
#endif
}
