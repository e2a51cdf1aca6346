// What fills the picture behind everything: nothing can be seen through it, which saves time.
#blend none
#include "Shaders/Light"
#fragment
vec3 flat_() { vec3 side = cross(dFdx(place), dFdy(place)); return normalize(side * sign(dot(side, eye - place))); }
void main() { result = lit(texture(_MainTex, uv), tint, place, flat_()); }
