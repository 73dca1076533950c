in vec3 at;
out vec4 colour;

void main()
{
    float far = length(at - eye);
    vec2 cell = abs(fract(at.xz + 0.5) - 0.5);
    float line = smoothstep(0.016 + far * 0.0009, 0.010, min(cell.x, cell.y)) * 0.3;
    float stripe = 0.94 + 0.06 * step(0.5, fract(at.x * 0.5));
    vec3 albedo = mix(vec3(0.10, 0.24, 0.045) * stripe, vec3(0.55), line);
    colour = vec4(toScreen(addHaze(albedo * (sunLight * sunWay.y + fromSky(vec3(0.0, 1.0, 0.0))), far)), 1.0);
}
