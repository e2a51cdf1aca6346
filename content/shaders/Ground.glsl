// The floor of a stage, seen at a flat angle: each row fades into the air by its own depth.
#blend none
#fragment
void main() { result = airy(texture(_MainTex, uv) * tint, haze(place.z)); }
