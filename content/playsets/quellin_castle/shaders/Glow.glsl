// Light of paper that is only there while its thing is busy; with a body, the thing itself grows brighter.
uniform float _Fade = 0., _Body = 0.;
#include "Shaders/quellin_castle/Standing"
void main()
{
    vec4 paint = texture(_MainTex, uv) * tinted;
    paint.rgb += .5 * _Body * _Fade * (paint.a - paint.rgb);
    result = airy(paint * clamp(max(_Body, _Fade * 1.3), 0., 1.), share);
}
