in vec2 spot, place;
uniform sampler2D shadows;
uniform vec4 tile;                  // part of the shadow map; size 0 if the person is too far away for one
uniform float strength;
uniform vec3 shade;
out vec4 colour;

float hit(vec2 p) { return step(texture(shadows, p).r, 0.9999); }

void main()
{
    float s;
    if (tile.z == 0.0) s = 0.9 * smoothstep(1.0, 0.2, length(place));
    else
    {
        // The shadow gets softer with the distance from the feet.
        vec2 r = tile.zw * (0.002 + 0.004 * clamp(place.y + 0.9, 0.0, 1.5));
        s = hit(spot) * 0.28 + 0.12 * (hit(spot + vec2(r.x, r.y * 0.4)) + hit(spot + vec2(-r.x, -r.y * 0.4)) + hit(spot + vec2(-r.x * 0.4, r.y)) + hit(spot + vec2(r.x * 0.4, -r.y)))
            + 0.06 * (hit(spot + r * 1.5) + hit(spot - r * 1.5) + hit(spot + vec2(r.x, -r.y) * 1.5) + hit(spot + vec2(-r.x, r.y) * 1.5));
    }
    if (s < 0.02) discard;
    colour = vec4(shade, s * strength);
}
