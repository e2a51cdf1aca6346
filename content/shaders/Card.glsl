// The face of a piece of card, with as much air before it as before its foot.
#solid
#include "Shaders/Light"
#include "Shaders/Bend"
uniform float _Air = -1.;       // share of the air before it; by its depth when below 0

#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(bent(position), 1);
    gl_Position = view * at;
    place = at.xyz;
    share = _Air < 0. ? haze(world[3].z) : _Air;
    uv = corner * _MainTex_TilingOffset.xy + _MainTex_TilingOffset.zw;
}

#fragment
flat in float share;
void main() { result = airy(lit(texture(_MainTex, uv), tinted, place, vec3(0, 0, -1)), share); }
