// Lays a layer of dirt over the floor. What the filter covers is the dirt's colour; the floor stays opaque.
#blend none
uniform sampler2D _SecTex;
uniform sampler2D _FilTex;
#fragment
void main() { result = vec4(texture(_MainTex, uv).rgb * (1. - texture(_FilTex, uv).a) + texture(_SecTex, uv).rgb, 1); }
