// A figure that trickles away as sand, from the top, with a glow where it crumbles.
#include "Shaders/Light"
uniform float _Air = -1.;
uniform float _SliceAmount = 0.;        // 0 whole, 5 gone
uniform float _AlphaBlend = 1.;         // how much the crumbling edge glows

#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(position, 1);
    gl_Position = view * at;
    place = at.xyz;
    share = _Air < 0. ? haze(world[3].z) : _Air;
    uv = corner;
    uv2 = position.xy / size.y;
}

#fragment
flat in float share;
void main()
{
    vec4 color = lit(texture(_MainTex, uv), tinted, place, vec3(0, 0, -1));
    if (_SliceAmount > 0.)
    {
        vec2 grain = floor(uv2 * 90.);
        float noise = fract(sin(dot(grain, vec2(12.9898, 78.233))) * 43758.5453);
        float left = .35 * noise + .65 * (1. - uv2.y) - _SliceAmount * .21 + .02;
        color = mix(color, vec4(1., .85, .45, 1.) * color.a, clamp(1. - left * 9., 0., 1.) * clamp(_AlphaBlend, 0., 1.)) * step(0., left);
    }
    result = airy(color, share);
}
