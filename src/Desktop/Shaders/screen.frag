in vec3 uv;     // place on the texture; tone: 1 all grey, below 0 lighter
in vec4 tint;
out vec4 result;
#ifdef ROUND
in vec2 at;
uniform vec4 clip;
uniform float radius;
#endif
#ifndef MATERIAL
uniform sampler2D texture0;
// This bias selects a picture that is half a step finer, so that reduced sprites stay sharp.
vec4 pick(vec2 uv) { return texture(texture0, uv, -0.5); }
#endif

void main()
{
    vec4 c = pick(uv.xy) * tint;
    // Brighter pixels become whiter, so that dark outlines stay dark.
    c.rgb = uv.z >= 0.0 ? mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), uv.z) : c.rgb - (vec3(c.a) - c.rgb) * uv.z * 1.6 * max(c.r, max(c.g, c.b));
#ifdef ROUND
    vec2 d = abs(at - (clip.xy + clip.zw) * 0.5) - (clip.zw - clip.xy) * 0.5 + radius;
    c *= clamp(0.5 + radius - length(max(d, 0.0)) - min(max(d.x, d.y), 0.0), 0.0, 1.0);
#endif
    result = c;
}
