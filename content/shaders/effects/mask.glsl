// The graphic shows only where the first picture is opaque. a.xy: how far that has scrolled.
vec4 shade(vec4 c, vec2 uv) { return c * first(uv + a.xy).a; }
