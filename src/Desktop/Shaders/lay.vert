layout(location = 0) in vec2 corner;
uniform vec3 middle, right, up;     // the plane of the shadow map, which faces the light
uniform vec4 tile, part;           // part: the area that can have a shadow, from its lower left to its upper right corner
out vec2 spot, place;

void main()
{
    vec2 c = mix(part.xy, part.zw, corner * 0.5 + 0.5);
    vec3 p = middle + right * c.x + up * c.y;
    p -= sunWay * (p.y / sunWay.y);
    p += sunWay * (groundHeight(p.xz) / sunWay.y);
    spot = tile.xy + (c * 0.5 + 0.5) * tile.zw;
    place = tile.z == 0.0 ? corner : c;
    // Drawn a little nearer than the ground below it, but never through a wall.
    vec3 toEye = eye - p;
    gl_Position = toClip(p + toEye * (0.002 + 0.04 / length(toEye)));
}
