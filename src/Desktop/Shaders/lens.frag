in vec2 spot;
uniform sampler2D picture, depth, soft;
uniform vec4 sharp;           // near and far plane, distance of the focus, blur of what is infinitely far
uniform vec2 reach;           // of the widest blur
out vec4 colour;

// 0 for a point in focus, 1 for the widest blur.
float blur(vec2 p)
{
    float d = texture(depth, p).r * 2.0 - 1.0, z = 2.0 * sharp.x * sharp.y / (sharp.y + sharp.x - d * (sharp.y - sharp.x));
    return min(abs(z - sharp.z) / z * sharp.w, 1.0);
}

void main()
{
#if defined(PLAIN)
    colour = texture(picture, spot);
#elif defined(GATHER)
    // Only what is out of focus: the subject must not shine into its background.
    vec2 px = 1.0 / vec2(textureSize(picture, 0));
    colour = vec4(0.0);
    for (int i = 0; i < 4; i++)
    {
        vec2 p = spot + px * vec2(i % 2 * 2 - 1, i / 2 * 2 - 1);
        float share = blur(p);
        colour += vec4(texture(picture, p).rgb * share, share) * 0.25;
    }
#elif defined(SPREAD)
    // Evenly over a disc as wide as the blur is here.
    float wide = sqrt(clamp(texture(picture, spot).a * 1.2, 0.1, 1.0));
    colour = texture(picture, spot) * 0.5;
    for (int i = 1; i < 20; i++)
    {
        float turn = float(i) * 2.39996;
        colour += texture(picture, spot + reach * wide * sqrt(float(i) / 19.0) * vec2(cos(turn), sin(turn)));
    }
    colour /= 19.5;
#else
    vec4 around = texture(soft, spot);
    colour = vec4(mix(texture(picture, spot).rgb, around.rgb / max(around.a, 0.004), smoothstep(0.04, 0.3, blur(spot)) * step(0.004, around.a)), 1.0);
#endif
}
