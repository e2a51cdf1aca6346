// What fills the picture behind everything: nothing can be seen through it, which saves time.
#blend none
#fragment
void main() { result = texture(_MainTex, uv) * tint; }
