layout(location = 0) in vec3 point;
uniform vec4 middle;                // and radius
uniform vec4 turn;
out vec3 local, normal, at;

void main()
{
    local = point;
    normal = point + 2.0 * cross(turn.xyz, cross(turn.xyz, point) + turn.w * point);
    at = middle.xyz + normal * middle.w;
    gl_Position = toClip(at);
}
