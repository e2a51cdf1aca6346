// Cards whose drawing says data-bend can sway and swell. The foot stays where it is.
#when BENT _Amplitude _Expansion
#ifdef BENT
uniform float _Amplitude, _InputTime;           // how far the top sways, as a share of the height; seconds
uniform float _Expansion;                       // how much thicker the middle is

vec3 bent(vec3 at)
{
    float up = clamp(at.y / size.y, 0., 1.);
    at.x = at.x * (1. + _Expansion * sin(3.14 * up)) + _Amplitude * size.y * up * sin(9. * _InputTime - 4. * up);
    return vec3(at.x, at.y * (1. + .3 * _Expansion), at.z);
}
#else
#define bent(at) (at)
#endif
