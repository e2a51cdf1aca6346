// a tip in the colour of the brush, without pattern or grain: half the work
#fragment
void main() { result = texture(_MainTex, uv) * tint; }
