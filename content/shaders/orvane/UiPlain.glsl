// A picture in the colour of the widget that shows it.
#fragment
void main() { result = texture(_MainTex, uv) * tint; }
