// The meadow is as bright at the back as in front: each season has its own air.
#blend none
#include "Shaders/Light"
#fragment
void main() { result = lit(texture(_MainTex, uv), tint, place, vec3(0, 1, 0)); }
