// A room in which a lamp throws stars on walls and floor. They turn with the lamp, and pale in daylight.
#blend none
#include "Shaders/Light"
uniform mat4 _rotationMatrix = mat4(1);         // from the world to the lamp
#ifndef LIT
uniform vec4 _LightPosition;
#endif

float stars(vec3 way, vec3 side)
{
    side = abs(side);                           // of one size on every wall: a true throw would draw them out into splinters
    vec2 at = (side.z > .6 ? way.xy : side.x > side.y ? way.zy : way.xz) * 2.1;
    at.x += floor(at.y) * .5;
    vec2 cell = abs(fract(at) - .5);
    return smoothstep(.56, .46, sqrt(cell.x) + sqrt(cell.y));
}

#fragment
vec3 flat_() { vec3 side = cross(dFdx(place), dFdy(place)); return normalize(side * sign(dot(side, eye - place))); }
void main()
{
    vec3 side = flat_();
    result = lit(texture(_MainTex, uv), tint, place, side);
    vec3 way = place - _LightPosition.xyz;
    float dark = 1.25 - dot(tint.rgb, vec3(.33));
    result.rgb += vec3(1., .86, .5) * (stars(mat3(_rotationMatrix) * way, side) * dark * clamp(1.7 - length(way) * .34, 0., 1.));
}
