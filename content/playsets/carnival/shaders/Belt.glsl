// A picture that repeats without end along its surface.
#fragment
void main() { result = textureLod(_MainTex, vec2(fract(uv.x * _MainTex_TilingOffset.x + _MainTex_TilingOffset.z), uv.y), 0.) * tint; }
