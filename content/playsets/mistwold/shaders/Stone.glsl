// A standing stone: its rim and its carving glow, and it can fall apart from the top.
#include "Shaders/Light"
uniform float _Air = -1.;
uniform float _RimStrength = 0.;            // 0 to 2
uniform vec4 _RimColor = vec4(1);
uniform vec4 _Direction = vec4(-.6, .8, 0, 0);
uniform float _Range = 0.;                  // 0 whole, 1 gone

#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(position, 1);
    gl_Position = view * at;
    place = at.xyz;
    share = _Air < 0. ? haze(world[3].z) : _Air;
    uv = corner;
    uv2 = vec2(position.x, position.y / size.y);
}

#fragment
flat in float share;
void main()
{
    float crack = 1.03 - _Range * 1.1 + .05 * abs(fract(uv2.x * 3.1) - .5) + .03 * abs(fract(uv2.x * 7.3) - .5);
    if (_Range > 0. && uv2.y > crack) { discard; }
    vec4 color = lit(texture(_MainTex, uv), tinted, place, vec3(0, 0, -1));
    if (_RimStrength > 0.)
    {
        float rim = smoothstep(.1, .75, 1. - textureLod(_MainTex, uv + _Direction.xy * .03, 5.).a);
        float carved = smoothstep(.2, .42, max(max(color.r, color.g), color.b) - min(min(color.r, color.g), color.b));
        color.rgb = min(color.rgb * (1. + .06 * _RimStrength), color.a);
        color.rgb = mix(color.rgb, _RimColor.rgb * color.a, min(1., _RimStrength * (.75 * rim + .16 * carved)));
    }
    result = airy(color, share);
}
