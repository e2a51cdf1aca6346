// Lies on the ground and leaves it free round its edge.
#include "Shaders/Light"
#fragment
void main() { result = lit(texture(_MainTex, uv), tint, place, vec3(0, 1, 0)); }
