in vec2 place;
out vec4 colour;

void main()
{
    // Near the camera, the net consists of threads. Far away, a pixel covers several of them, so it is an even veil.
    const float mesh = 0.14, thread = 0.05;
    vec2 q = place / mesh, wide = fwidth(q) + 0.001, off = 0.5 - abs(fract(q) - 0.5);
    vec2 hidden = clamp((thread / 2.0 + wide / 2.0 - off) / wide, 0.0, 1.0) * min(thread / wide, 1.0);
    hidden = mix(hidden, vec2(thread), smoothstep(0.4, 0.8, wide));
    colour = vec4(0.05, 0.06, 0.07, 0.5 * (1.0 - (1.0 - hidden.x) * (1.0 - hidden.y)));
}
