// A picture under light and shade that were painted for its place.
uniform sampler2D _LightMap;
uniform vec4 _LightMap_TilingOffset = vec4(1, 1, 0, 0);
#fragment
void main()
{
    result = texture(_MainTex, uv) * tint;
    result.rgb *= texture(_LightMap, uv2 * _LightMap_TilingOffset.xy + _LightMap_TilingOffset.zw).rgb;
}
