// A part of the picture, _Tiling times its size, moved by _TexScroll to the right and down. The picture repeats at its edges.
uniform sampler2D texture0;
uniform vec4 _TexScrollX, _TexScrollY, _Tiling;

vec4 pick(vec2 uv)
{
    vec2 at = uv * _Tiling.xy + vec2(_TexScrollX.x, _TexScrollY.x);
    // Where the picture repeats, its coordinates jump. This must not count as a large step, or the smallest
    // mipmap would be drawn there as a line.
    return textureGrad(texture0, fract(at), dFdx(at), dFdy(at));
}
