// A picture as it is, on things that stand in a scene.
#solid
#fragment
void main() { result = airy(texture(_MainTex, uv) * tint, haze(place.z)); }
