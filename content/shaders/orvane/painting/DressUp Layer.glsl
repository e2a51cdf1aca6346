// The coloured picture of a piece of clothing is opaque; its mask cuts it out.
uniform sampler2D _FillMask;
#fragment
void main() { result = texture(_MainTex, uv) * tint * texture(_FillMask, uv).a; }
