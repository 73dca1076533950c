// Fades from one picture into another: _VarCont1 0 shows the first, 1 the second.
uniform sampler2D _MainTex, _SubTex;
uniform vec4 _MainTexPart, _SubTexPart;
uniform vec4 _VarCont1;

vec4 pick(vec2 uv)
{
    vec2 part = (uv - _MainTexPart.xy) / (_MainTexPart.zw - _MainTexPart.xy);
    return mix(texture(_MainTex, uv), texture(_SubTex, mix(_SubTexPart.xy, _SubTexPart.zw, part)), clamp(_VarCont1.x, 0.0, 1.0));
}
