// A part of the picture, _Tiling times its size, moved by _TexScroll to the right and down; at its edges it begins anew.
uniform sampler2D texture0;
uniform vec4 _TexScrollX, _TexScrollY, _Tiling;

vec4 pick(vec2 uv)
{
    vec2 at = uv * _Tiling.xy + vec2(_TexScrollX.x, _TexScrollY.x);
    // Where the picture begins anew its steps must not count as a leap, or the seam would be a line of its smallest copy.
    return textureGrad(texture0, fract(at), dFdx(at), dFdy(at));
}
