in vec2 place;
in float bright;
uniform vec3 glow;
out vec4 colour;

void main()
{
    float fall = max(1.0 - length(place), 0.0);
    colour = vec4(mix(glow * glow, vec3(1.0), fall * fall * fall * 0.5) * fall * bright * 2.2, 1.0);
}
