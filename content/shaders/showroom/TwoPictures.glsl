// A second picture is printed over the first.
uniform sampler2D _MaintTex;
uniform vec4 _MaintTex_TilingOffset = vec4(1, 1, 0, 0);
#fragment
void main()
{
    result = texture(_MainTex, uv) * tint;
    result.rgb *= texture(_MaintTex, fract(uv * _MaintTex_TilingOffset.xy + _MaintTex_TilingOffset.zw)).rgb;
}
