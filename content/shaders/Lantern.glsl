// Paper that shines through: the brighter, the more of the light's colour.
uniform float _Intensity = 0.;
#fragment
void main()
{
    result = texture(_MainTex, uv);
    result.rgb = min(result.rgb * mix(vec3(.7), _Color.rgb * 1.4, _Intensity), result.a);
}
