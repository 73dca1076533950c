in vec3 at;
out vec4 colour;

void main()
{
    float far = length(at - eye);
    // The edge of a line is one pixel wide. Lines fade out before two of them would share a pixel.
    vec2 wide = fwidth(at.xz), cell = abs(fract(at.xz + 0.5) - 0.5);
    vec2 lines = (1.0 - smoothstep(vec2(0.010), 0.014 + wide, cell)) * clamp(1.0 - wide * 4.0, 0.0, 1.0);
    float line = max(lines.x, lines.y) * 0.3;
    float stripe = 0.97 + 0.03 * (step(0.5, fract(at.x * 0.5)) * 2.0 - 1.0) * clamp(1.0 - wide.x, 0.0, 1.0);
    vec3 albedo = mix(vec3(0.10, 0.24, 0.045) * stripe, vec3(0.55), line);
    colour = vec4(toScreen(addHaze(albedo * (sunLight * sunWay.y + fromSky(vec3(0.0, 1.0, 0.0))), far)), 1.0);
}
