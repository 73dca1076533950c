layout(location = 0) in vec3 position;
layout(location = 1) in vec2 seat;     // seat number, row number
layout(location = 2) in vec2 shade;    // openness to the sky; 1 on a grass bank
out vec3 at;
out vec2 place, kind;

void main()
{
    at = position;
    place = seat;
    kind = shade;
    gl_Position = toClip(position);
}
