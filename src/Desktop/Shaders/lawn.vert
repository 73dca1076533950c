layout(location = 0) in vec2 corner;
out vec3 at;

void main()
{
    at = vec3(corner.x, 0.0, corner.y);
    gl_Position = toClip(at);
}
