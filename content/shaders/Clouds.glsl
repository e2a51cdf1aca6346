// One picture of clouds twice, each with its own tiling and offset; the second is fainter.
uniform vec4 _CloudPattern_TilingOffset = vec4(1, 1, 0, 0);
uniform vec4 _CloudInterference_TilingOffset = vec4(1, 1, 0, 0);
#fragment
vec4 layer(vec4 place) { return textureLod(_MainTex, fract(uv * place.xy + place.zw), 0.); }
void main() { result = max(layer(_CloudPattern_TilingOffset), layer(_CloudInterference_TilingOffset) * .6) * tint; }
