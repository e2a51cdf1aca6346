// paint and lines where the mat shines through: round a page that is cut out, and at the rim
uniform sampler2D _LineArt, _Mask;

#fragment
void main()
{
    vec4 line = texture(_LineArt, uv);
    result = vec4(texture(_MainTex, uv).rgb * (1. - line.a) + line.rgb, 1) * texture(_Mask, uv).r * tint;
}
