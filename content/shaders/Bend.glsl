// Cards whose drawing says data-bend can sway and swell, and every card can be pressed together. The foot stays where it is.
#when BENT _Amplitude _Expansion
#when SQUASHED _SquashScale
#ifdef SQUASHED
uniform float _SquashScale, _SquashOriginY;     // share of the height that is left, and what keeps its place
vec3 squashed(vec3 at) { return vec3(at.x, _SquashOriginY + (at.y - _SquashOriginY) * _SquashScale, at.z); }
#else
#define squashed(at) (at)
#endif

#ifdef BENT
uniform float _Amplitude, _InputTime;           // how far the top sways, as a share of the height; seconds
uniform float _Expansion;                       // how much thicker the middle is

vec3 bent(vec3 at)
{
    at = squashed(at);
    float up = clamp(at.y / size.y, 0., 1.);
    at.x = at.x * (1. + _Expansion * sin(3.14 * up)) + _Amplitude * size.y * up * sin(9. * _InputTime - 4. * up);
    return vec3(at.x, at.y * (1. + .3 * _Expansion), at.z);
}
#else
#define bent(at) squashed(at)
#endif
