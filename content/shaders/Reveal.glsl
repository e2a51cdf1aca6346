// A piece of card of which only a part is there yet, or still: what hangs melts upwards, what falls covers it from above.
#include "Shaders/Bend"
uniform float _Range = 1.3;         // 1.3 whole, 0 gone
uniform float _SnowLevel = -1.;     // -1 whole, 1 gone
uniform float _CrossFade = 0.;      // a pulse of light
uniform float _EffectAmount = 1.;   // 1 whole, 0 gone, from above
uniform float _FadeAmount = 0.;     // 1 clear
uniform float _Alpha = 1.;
uniform float _Brightness = 1.;

#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(bent(position), 1);
    gl_Position = view * at;
    share = haze(world[3].z);
    uv = corner;
}

#fragment
flat in float share;
void main()
{
    float low = max(max(1. - _Range / 1.3, 1. - _EffectAmount), (_SnowLevel + 1.) / 2.) * 1.2 - .05;     // nothing of it is left at 1, not even at the very top
    float there = smoothstep(low - .04, low + .04, uv.y * 1.08 + .03 * sin(uv.x * 40.) * step(-.049, low));
    vec4 paint = texture(_MainTex, uv) * tinted;
    paint.rgb = min(paint.rgb * _Brightness, vec3(paint.a));
    paint.rgb += paint.a * _CrossFade * .35 * (1. - paint.rgb);
    result = airy(paint * there * _Alpha * (1. - _FadeAmount), share);
}
