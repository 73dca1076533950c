layout(location = 0) in vec2 corner;
uniform vec4 middle;                // of the ball, and its radius
out vec2 place;
out float height;

void main()
{
    place = corner;
    height = middle.y - middle.w;
    // A low sun makes the shadow longer.
    vec2 along = normalize(sunWay.xz), across = vec2(-along.y, along.x);
    float size = middle.w * (1.25 + height * 0.12);
    vec2 spot = middle.xz - sunWay.xz / sunWay.y * middle.y + along * corner.x * size / sunWay.y + across * corner.y * size;
    gl_Position = toClip(vec3(spot.x, 0.0, spot.y));
    gl_Position.z -= 0.0004 * gl_Position.w + 0.01;
}
