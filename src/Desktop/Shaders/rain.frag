in float bright;
uniform float strength;
out vec4 colour;

void main()
{
    colour = vec4(toScreen(skyLight * 1.3 + sunLight * 0.2), bright * strength);
}
