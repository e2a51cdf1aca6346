// A wall of biscuit that crumbles away from one point.
#include "Shaders/Light"
uniform vec4 _FadePoint;
uniform float _AnimationPhase = 0.;     // 0 whole, 1 gone
#include "Shaders/quellin_castle/Standing"
void main()
{
    float left = length(place.xy - _FadePoint.xy) + .07 * sin(17. * place.x + 4. * place.y) * sin(15. * place.y) - 1.3 * _AnimationPhase + .05;
    vec4 paint = lit(texture(_MainTex, uv), tinted, place, vec3(0, 0, -1));
    paint.rgb = mix(paint.rgb, vec3(1., .91, .72) * paint.a, clamp(3. - left * 45., 0., 1.));      // the broken edge
    result = airy(paint * clamp(left * 60., 0., 1.), share);
}
