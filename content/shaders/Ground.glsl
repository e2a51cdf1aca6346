// The floor of a stage, seen at a flat angle: each row fades into the air by its own depth.
#blend none
#include "Shaders/Light"
#fragment
void main() { result = airy(lit(texture(_MainTex, uv), tint, place, vec3(0, 1, 0)), haze(place.z)); }
