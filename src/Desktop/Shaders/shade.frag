in vec2 place;
in float height;
uniform float strength;
out vec4 colour;

void main()
{
    float soft = clamp(0.25 + height * 0.12, 0.0, 1.0);
    colour = vec4(0.02, 0.02, 0.05, strength * 1.6 / (1.0 + height * 0.25) * smoothstep(1.0, 1.0 - soft, length(place)));
}
