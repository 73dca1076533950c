uniform vec4 view[4];        // place on the screen = four dot products
uniform vec3 eye;
uniform vec3 sunWay;         // towards the light
uniform vec3 sunLight, skyLight, groundLight, hazeLight;
uniform float haze;          // share of the light that each metre takes away
uniform float lamps;         // share of the light that comes from the masts
uniform vec4 mound;          // distance from home, flat radius, width of the slope, height

vec4 toClip(vec3 p) { vec4 q = vec4(p, 1.0); return vec4(dot(view[0], q), dot(view[1], q), dot(view[2], q), dot(view[3], q)); }

// Colours are stored for the screen, but light has to be added up in linear values.
vec3 fromPaint(vec3 c) { return c * c; }

// Compresses bright parts instead of cutting them off.
vec3 toScreen(vec3 c) { return sqrt(clamp(c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14), 0.0, 1.0)); }

// Inside the ballpark, as far as from the stand behind the plate to the one at centre field, the air is clear. So near
// and far shots have the same colours.
vec3 addHaze(vec3 c, float distance) { return mix(hazeLight, c, exp(-haze * max(distance - 180.0, 0.0))); }

vec3 fromSky(vec3 n) { return mix(groundLight, skyLight, 0.5 + 0.5 * n.y); }

float groundHeight(vec2 p) { return mound.w * clamp(1.0 - (length(p - vec2(0.0, mound.x)) - mound.y) / mound.z, 0.0, 1.0); }
