// The game puts the version and the switches GRADED, CLIPPED, SHADED and BEHIND in front.
layout(location = 0) in vec2 position;  // in pixels, y downwards
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;      // 8192 is 1
layout(location = 3) in vec4 grade;     // saturation: 8192 is 1; contrast: 4096 is 1; hue: 65536 is a circle; light: 32768 is none
layout(location = 4) in vec4 mode;      // x: 0 paints over what is there, 1 adds light to it

uniform vec3 view;                      // 2 / width, 2 / height, -1 to draw upside down

out vec2 at;
out vec4 color;
out float cover;
#ifdef GRADED
out vec4 shift;                         // saturation, contrast, light
out vec2 turn;                          // sine and cosine of the hue
#endif
#ifdef CLIPPED
out vec2 place;
#endif
#ifdef SHADED
uniform vec4 frameX, frameY;            // from pixels to fractions of the graphic
out vec2 within;
#endif

void main() {
  at = texel;
  color = tint * (65535.0 / 8192.0);
  cover = color.a * (1.0 - mode.x);
#ifdef GRADED
  shift = vec4(grade.xy * (65535.0 / vec2(8192.0, 4096.0)), (grade.w * 65535.0 - 32768.0) / 32767.0, 0.0);
  float angle = grade.z * 6.28318531;
  turn = vec2(sin(angle), cos(angle));
#endif
#ifdef CLIPPED
  place = position;
#endif
#ifdef SHADED
  within = vec2(dot(frameX.xyz, vec3(position, 1.0)), dot(frameY.xyz, vec3(position, 1.0)));
#endif
  gl_Position = vec4(position.x * view.x - 1.0, (1.0 - position.y * view.y) * view.z, 0.0, 1.0);
}
