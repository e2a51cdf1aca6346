// A painted wall in the light of one lamp, which hangs before it at a place seen from the picture's middle.
uniform vec4 _LightDirection = vec4(0);
uniform float _Range = 1., _FallOff = 1., _Intensity = 0.;
#fragment
void main()
{
    float near = clamp(1. - length(uv2 - .5 - _LightDirection.xy) / _Range, 0., 1.);
    result = texture(_MainTex, uv);
    result.rgb *= .62 + _Color.rgb * (_Intensity * pow(near, _FallOff));
}
