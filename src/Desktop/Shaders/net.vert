layout(location = 0) in vec3 position;
layout(location = 2) in vec2 uv;
out vec2 place;     // metres along the wall and above the ground

void main()
{
    place = vec2(uv.x, position.y);
    gl_Position = toClip(position);
}
