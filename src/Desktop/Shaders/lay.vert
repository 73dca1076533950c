layout(location = 0) in vec2 corner;
uniform vec3 middle, right, up;     // the shadow picture's plane, facing the light
uniform vec4 tile;
out vec2 spot, place;

void main()
{
    vec3 p = middle + right * corner.x + up * corner.y;
    p -= sunWay * (p.y / sunWay.y);
    p += sunWay * (groundHeight(p.xz) / sunWay.y);
    spot = tile.xy + (corner * 0.5 + 0.5) * tile.zw;
    place = corner;
    gl_Position = toClip(p);
    // A little nearer than the ground it lies on.
    gl_Position.z -= 0.0004 * gl_Position.w + 0.01;
}
