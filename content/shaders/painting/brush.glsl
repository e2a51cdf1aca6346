// a tip in the colour of the brush, times the pattern that lies over the whole page; where the paper's grain is low only a firm tip reaches it
uniform sampler2D _PatternTex, _Grain;
uniform vec4 _PatternTex_TilingOffset = vec4(1, 1, 0, 0);
uniform vec4 _GrainShift;

#fragment
void main()
{
    vec4 tip = texture(_MainTex, uv);
    float left = max(tip.a + textureLod(_Grain, uv2 * 2. + _GrainShift.xy, 0.).a - 1., 0.);
    result = tip * (left / max(tip.a, .001)) * texture(_PatternTex, uv2 * _PatternTex_TilingOffset.xy) * tint;
}
