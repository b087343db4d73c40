// What every file of effects/ can use. Each gives `vec4 shade(vec4 c, vec2 uv)`: c is the graphic's own pixel, premultiplied and
// not yet graded; uv is its place in the graphic, 0 to 1, y upwards.
uniform vec4 a, b, paint;
uniform sampler2D firstPage, secondPage, thirdPage;
uniform vec4 firstPlace, secondPlace, thirdPlace;

// The effect's three pictures, which repeat.
vec4 first(vec2 uv) { return texture(firstPage, firstPlace.xy + fract(uv) * firstPlace.zw); }
vec4 second(vec2 uv) { return texture(secondPage, secondPlace.xy + fract(uv) * secondPlace.zw); }
vec4 third(vec2 uv) { return texture(thirdPage, thirdPlace.xy + fract(uv) * thirdPlace.zw); }

// For what shouldn't repeat.
vec2 inside(vec2 uv) { return clamp(uv, 0.0, 0.9999); }
