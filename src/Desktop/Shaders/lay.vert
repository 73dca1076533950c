layout(location = 0) in vec2 corner;
uniform vec3 middle, right, up;     // the shadow picture's plane, facing the light
uniform vec4 tile, part;           // part: from its lower left to its upper right, where the shadow can be
out vec2 spot, place;

void main()
{
    vec2 c = mix(part.xy, part.zw, corner * 0.5 + 0.5);
    vec3 p = middle + right * c.x + up * c.y;
    p -= sunWay * (p.y / sunWay.y);
    p += sunWay * (groundHeight(p.xz) / sunWay.y);
    spot = tile.xy + (c * 0.5 + 0.5) * tile.zw;
    place = tile.z == 0.0 ? corner : c;
    // A little nearer than the ground it lies on, but never through a wall.
    vec3 toEye = eye - p;
    gl_Position = toClip(p + toEye * (0.002 + 0.04 / length(toEye)));
}
