layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 tint;     // colour, and what the surface is made of
out vec3 at, facing;
out vec2 spot;
out vec4 paintTint;

void main()
{
    at = position;
    facing = normal;
    spot = uv;
    paintTint = tint;
    gl_Position = toClip(position);
}
