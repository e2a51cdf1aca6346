// A room in which a lamp throws stars on walls and floor. They turn with the lamp, and pale in daylight.
#blend none
#include "Shaders/Light"
uniform mat4 _rotationMatrix = mat4(1);         // from the world to the lamp
#ifndef LIT
uniform vec4 _LightPosition;
#endif

float stars(vec3 way)
{
    vec3 far = abs(way);                        // as if the lamp hung in a box: a pattern for each of its sides
    vec2 at = far.z > far.x && far.z > far.y ? way.xy / far.z : far.x > far.y ? way.zy / far.x : way.xz / far.y;
    vec2 cell = abs(fract(at * 3.5) - .5);
    float edge = max(abs(at.x), abs(at.y));
    return smoothstep(.56, .46, sqrt(cell.x) + sqrt(cell.y)) * smoothstep(1., .93, edge);
}

#fragment
vec3 flat_() { vec3 side = cross(dFdx(place), dFdy(place)); return normalize(side * sign(dot(side, eye - place))); }
void main()
{
    result = lit(texture(_MainTex, uv), tint, place, flat_());
    vec3 way = place - _LightPosition.xyz;
    float dark = 1.25 - dot(tint.rgb, vec3(.33));
    result.rgb += vec3(1., .86, .5) * (stars(mat3(_rotationMatrix) * way) * dark * clamp(1.7 - length(way) * .34, 0., 1.));
}
