// White icing that takes any colour.
uniform vec4 _BedColor = vec4(1);
#include "Shaders/quellin_castle/Standing"
void main() { result = airy(texture(_MainTex, uv) * tinted * vec4(_BedColor.rgb, 1.), share); }
