// A picture cut out by a second one; without that one it stays whole.
uniform sampler2D _MaskTex;
#fragment
void main() { result = texture(_MainTex, uv) * tint * texture(_MaskTex, uv).a; }
