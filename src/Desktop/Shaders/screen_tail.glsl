// A tail of light that runs across the picture, seen through a soft round mask.
// _VarVect1 and _SubVect1: offset, and scale where it isn't 0; _VarCont2 degrees; _WayCont1 how far the tail has run.
uniform sampler2D texture0;
uniform vec4 _MainTexPart, _SubCol1, _SubVect1, _VarCol1, _VarVect1, _VarCont2, _VarCont3, _WayCont1;

vec2 scaled(vec2 p, vec4 by) { return (p - by.xy) * mix(by.zw, vec2(1.0), equal(by.zw, vec2(0.0))); }

vec4 pick(vec2 uv)
{
    vec4 c = texture(texture0, uv);
    vec2 part = (uv - _MainTexPart.xy) / (_MainTexPart.zw - _MainTexPart.xy) - 0.5;
    float angle = radians(_VarCont2.x);
    float way = dot(scaled(part, _VarVect1), vec2(cos(angle), sin(angle)));
    float tail = pow(1.0 - fract(_WayCont1.x - way), 5.0);
    float mask = clamp(1.3 - 1.6 * length(scaled(part, _SubVect1)), 0.0, 1.0);
    vec4 light = _VarCol1 * _SubCol1;
    // Brighter pixels get more light, so that dark outlines stay dark.
    return vec4(c.rgb + light.rgb * (light.a * tail * mask * _VarCont3.x * max(c.r, max(c.g, c.b))), c.a);
}
