layout(location = 0) in vec3 position;
layout(location = 1) in vec2 seat;     // seat number, row number
layout(location = 2) in vec2 shade;    // openness to the sky; 1 on a grass bank
layout(location = 3) in vec2 outwards;  // away from the field
out vec3 at;
out vec2 place, kind;
out float lean;

void main()
{
    at = position;
    place = seat;
    kind = shade;
    // The rows lie on a slope. People stand up from it: seen from the side, their heads are not where the slope's are.
    vec2 way = normalize(position.xz - eye.xz);
    float towards = dot(way, outwards);
    // Along the rows one looks down on them.
    lean = clamp(dot(way, vec2(outwards.y, -outwards.x)) / max(towards, 0.3), -1.2, 1.2) * smoothstep(0.25, 0.6, towards) * ROW;
    gl_Position = toClip(position);
}
