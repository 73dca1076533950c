layout(location = 0) in vec3 position;
layout(location = 1) in vec2 seat;     // seat number, row number
layout(location = 2) in vec2 shade;    // openness to the sky; 1 on a grass bank
layout(location = 3) in vec2 outwards;  // away from the field
out vec3 at;
out vec2 place, kind;
out vec2 sight;                // to the side along the seats, and towards the stand

void main()
{
    at = position;
    place = seat;
    kind = shade;
    vec2 way = normalize(position.xz - eye.xz);
    sight = vec2(dot(way, vec2(outwards.y, -outwards.x)), dot(way, outwards));
    gl_Position = toClip(position);
}
