// a tip in the colour of the brush, times the pattern that lies over the whole page
uniform sampler2D _PatternTex;
uniform vec4 _PatternTex_TilingOffset = vec4(1, 1, 0, 0);

#fragment
void main()
{
    result = texture(_MainTex, uv) * texture(_PatternTex, uv2 * _PatternTex_TilingOffset.xy) * tint;
}
