in vec2 spot;
uniform sampler2D picture, depth, soft;
uniform vec4 sharp;           // near and far plane, distance of the focus, blur of what is infinitely far
uniform vec2 reach;           // of the widest blur
uniform float strength;       // of the bloom
uniform vec3 shade, shine;    // what dark and bright colours are shifted towards
out vec4 colour;

// 0 for a point in focus, 1 for the widest blur.
float blur(vec2 p)
{
    float d = texture(depth, p).r * 2.0 - 1.0, z = 2.0 * sharp.x * sharp.y / (sharp.y + sharp.x - d * (sharp.y - sharp.x));
    return min(abs(z - sharp.z) / z * sharp.w, 1.0);
}

const vec3 bright = vec3(0.30, 0.59, 0.11);

#ifdef GRADED
// Colour grading: a soft curve, stronger colours, and the tint of the hour in dark and bright parts.
vec3 graded(vec3 c)
{
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.22);
    float b = dot(c, bright);
    return mix(vec3(b), c, 1.10) * mix(shade, shine, b);
}
#else
vec3 graded(vec3 c) { return c; }
#endif

#ifdef SMOOTH
float brightness(ivec2 at) { return dot(texelFetch(picture, at, 0).rgb, bright); }

// Anti-aliasing: edges are found by their brightness, and smoothed along their direction.
vec3 painted()
{
    vec2 px = 1.0 / vec2(textureSize(picture, 0));
    ivec2 at = ivec2(spot / px);
    vec3 here = texelFetch(picture, at, 0).rgb;
    float m = dot(here, bright), a = brightness(at + ivec2(-1, 1)), b = brightness(at + ivec2(1, 1)), c = brightness(at + ivec2(-1, -1)), d = brightness(at + ivec2(1, -1));
    float least = min(m, min(min(a, b), min(c, d))), most = max(m, max(max(a, b), max(c, d)));
    vec2 way = vec2(c + d - a - b, a + c - b - d);
    way = clamp(way / (min(abs(way.x), abs(way.y)) + max((a + b + c + d) * 0.03, 0.008)), -6.0, 6.0) * px;
    vec3 near = 0.5 * (texture(picture, spot - way / 6.0).rgb + texture(picture, spot + way / 6.0).rgb);
    vec3 wide = 0.5 * near + 0.25 * (texture(picture, spot - way * 0.5).rgb + texture(picture, spot + way * 0.5).rgb);
    float w = dot(wide, bright);
    return mix(here, w < least || w > most ? near : wide, smoothstep(0.03, 0.10, most - least));
}
#else
vec3 painted() { return texture(picture, spot).rgb; }
#endif

void main()
{
#if defined(PLAIN)
    colour = vec4(graded(painted()), 1.0);
#elif defined(GATHER)
    // Only pixels that are out of focus count: the subject must not spread into its background.
    vec2 px = 1.0 / vec2(textureSize(picture, 0));
    colour = vec4(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec2 p = spot + px * vec2(i % 2 * 2 - 1, i / 2 * 2 - 1);
        float share = blur(p);
        colour += vec4(texture(picture, p).rgb * share, share) * 0.25;
    }
#elif defined(SPREAD)
    // The samples are spread evenly over a disc, which is as large as the blur.
    float wide = sqrt(clamp(texture(picture, spot).a * 1.2, 0.1, 1.0));
    colour = texture(picture, spot) * 0.5;
    for (int i = 1; i < 20; i++)
    {
        float turn = float(i) * 2.39996;
        colour += texture(picture, spot + reach * wide * sqrt(float(i) / 19.0) * vec2(cos(turn), sin(turn)));
    }
    colour /= 19.5;
#elif defined(SHINING)
    // The opacity marks surfaces that give off light. Their brightness wouldn't do, as white clothes under the lamps are just as bright.
    vec2 px = 1.0 / vec2(textureSize(picture, 0));
    colour = vec4(0.0, 0.0, 0.0, 1.0);
    for (int i = 0; i < 4; i++)
    {
        vec4 c = texture(picture, spot + px * vec2(i % 2 * 2 - 1, i / 2 * 2 - 1));
        colour.rgb += c.rgb * (1.0 - c.a) * 0.25;
    }
#elif defined(SPILL)
    // Here, reach is a single step, either sideways or up.
    colour = texture(picture, spot);
    for (int i = 1; i < 7; i++) colour += (texture(picture, spot + reach * float(i)) + texture(picture, spot - reach * float(i))) * exp(-0.09 * float(i * i));
    colour *= 0.17;
#elif defined(AIR)
    colour = vec4(texture(picture, spot).rgb * strength, 1.0);
#else
    vec4 around = texture(soft, spot);
    colour = vec4(graded(mix(painted(), around.rgb / max(around.a, 0.004), smoothstep(0.04, 0.3, blur(spot)) * step(0.004, around.a))), 1.0);
#endif
}
