// PERF: without a graphics card, each value that is interpolated between the corners costs time for each triangle, so there are few.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 3) in vec4 vertexColor;
out vec3 uv;
out vec4 tint;
#ifdef ROUND
out vec2 at;
#endif

void main()
{
    uv = vec3(vertexTexCoord, vertexPosition.z);
    tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = toClip(vec3(vertexPosition.xy, 0.0));
#ifdef ROUND
    at = vertexPosition.xy;
#endif
}
