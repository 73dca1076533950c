in vec2 at;
uniform vec3 right, up;
uniform float strength, shape;       // ball, spot on the ground, streak, ring, dust
uniform vec3 tint;                   // of rings, streaks and dust
out vec4 colour;

void main()
{
    float r = length(at);
    if (shape > 3.5)
    {
        float soft = max(1.0 - r, 0.0);
        colour = vec4(toScreen(tint * (sunLight * 0.6 + skyLight)), strength * soft * soft);
        return;
    }
    if (shape > 2.5)
    {
        float soft = fwidth(r) * 1.5;
        colour = vec4(tint, strength * smoothstep(1.0, 1.0 - soft, r) * smoothstep(0.82 - soft, 0.82, r));
        return;
    }
    if (shape > 1.5)
    {
        colour = vec4(toScreen(tint * (sunLight * 0.5 + skyLight)), strength * clamp(1.6 - 1.6 * abs(at.y), 0.0, 1.0));
        return;
    }
    if (r > 1.0) discard;
    if (shape > 0.5) { colour = vec4(0.02, 0.02, 0.05, strength * (1.0 - r * r)); return; }
    vec3 x = normalize(right), y = normalize(up), n = x * at.x + y * at.y + cross(y, x) * -sqrt(1.0 - r * r);
    float seam = smoothstep(0.10, 0.04, abs(abs(at.x) - 0.55 - 0.25 * at.y * at.y));
    vec3 albedo = mix(vec3(0.88), vec3(0.55, 0.06, 0.05), seam * 0.7);
    // From afar it is a white dot, whichever side the sun is on.
    float far = smoothstep(0.2, 0.28, length(fwidth(at)));
    colour = vec4(mix(toScreen(albedo * (sunLight * max(dot(n, sunWay), 0.0) + fromSky(n) * 1.3)), vec3(0.97), far * 0.85), strength);
}
