// A room whose floor has melted into hot sauce round somebody.
#blend none
#include "Shaders/Light"
uniform vec4 _TransformPosition;        // who stands in it
uniform float _InvRadius = 1000.;      // of the hole
#fragment
vec3 flat_() { vec3 side = cross(dFdx(place), dFdy(place)); return normalize(side * sign(dot(side, eye - place))); }
void main()
{
    vec4 paint = texture(_MainTex, uv);
    if (uv.y < 1. / 6.)
    {
        vec2 way = place.xz - _TransformPosition.xz;
        float left = length(way) * _InvRadius - 1. + .07 * sin(9. * place.x + 3. * place.z) * sin(8. * place.z + 2. * place.x);
        float wave = sin(5. * place.x + 1.4 * sin(7. * place.z)) + sin(9. * place.z - 2. * place.x);
        vec3 sauce = wave > .9 ? vec3(1., .78, .32) : wave > .1 ? vec3(.96, .52, .24) : vec3(.89, .29, .2);
        vec3 rim = vec3(1., .94, .82);
        paint.rgb = left > .05 ? paint.rgb : left > 0. ? rim : left > -.04 ? vec3(.6, .15, .16) : sauce;
    }
    result = lit(paint, tint, place, flat_());
}
