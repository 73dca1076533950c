// Soft waves of light that flow over the picture. _BldSha makes them narrow, _BldBrt bright, _FlowTm moves them.
uniform sampler2D texture0;
uniform vec4 _MainTexPart, _BldPosX, _BldPosY, _BldRot, _BldScl, _BldSha, _BldBrt, _FlowTm;

vec4 pick(vec2 uv)
{
    vec4 c = texture(texture0, uv);
    vec2 part = (uv - _MainTexPart.xy) / (_MainTexPart.zw - _MainTexPart.xy) - 0.5 - vec2(_BldPosX.x, _BldPosY.x);
    float angle = radians(_BldRot.x);
    vec2 p = mat2(cos(angle), -sin(angle), sin(angle), cos(angle)) * part * _BldScl.x;
    float wave = 0.5 + 0.5 * sin(6.2832 * (p.x + 0.15 * sin(p.y * 5.0) - _FlowTm.x));
    return vec4(c.rgb + c.rgb * (pow(wave, 4.0 * max(_BldSha.x, 0.1)) * _BldBrt.x), c.a);
}
