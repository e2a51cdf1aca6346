// What props can lay on all things of a room at once. None of it costs anything until one of these values isn't 0.
#when LIT _FakeShadowDirection _TorchLight _LightLevel _Intensity _Radius
#ifdef LIT
uniform vec4 _FakeShadowDirection;                      // the way the light goes: what looks after it lies in the shade
uniform float _TorchLight;                              // an even warm light, 0 to 1
uniform float _LightLevel, _Intensity;                  // a light at a place, 0 to 1 and beyond
uniform vec4 _LightPosition, _LightDirection;           // where it hangs; from there to the middle of what it lights
uniform float _Range = 3.5, _FallOff = 3.;              // how far it reaches, and over what way it ends
uniform vec4 _LightColor = vec4(1., .9, .68, 1.);
uniform vec4 _Position;                                 // a circle of frost or of any colour, and how much of it is left
uniform float _Radius, _Percentage = 1.;
uniform vec4 _CircleColor = vec4(1.08, 1.2, 1.28, .8);              // frost is brighter than what it covers

vec4 lit(vec4 paint, vec4 shade, vec3 place, vec3 facing)
{
    vec3 way = place - _LightPosition.xyz - _LightDirection.xyz;
    float near = clamp((_Range - length(way)) / _FallOff, 0., 1.);
    float lamp = (_LightLevel + _Intensity) * near * near * (3. - 2. * near);
    // a light shows things in their own colours, however dark the room is
    float light = clamp(lamp + _TorchLight, 0., 1.);
    shade.rgb = mix(shade.rgb, _LightColor.rgb * shade.a * max(lamp, 1.), light);
    shade.rgb *= 1. - .35 * max(dot(facing, _FakeShadowDirection.xyz), 0.) * (1. - .6 * light);
    vec4 color = paint * shade;

    way = place - _Position.xyz;                                                // of paper too: a torn outline, its edge towards the light
    float rim = _Radius - length(way) + .1 * sin(5. * place.x + 2. * place.y) * sin(5. * place.y - 2. * place.x + 3. * place.z);
    float cover = clamp(rim * 60., 0., 1.) * _CircleColor.a * _Percentage, edge = clamp(3. - rim * 45., 0., 1.);
    vec3 frost = min((dot(color.rgb, vec3(.3, .5, .2)) * .6 + .4 * color.a) * _CircleColor.rgb, color.a);
    color.rgb = mix(color.rgb, mix(frost, vec3(color.a), edge), cover);
    return color;
}
#else
#define lit(paint, shade, place, facing) ((paint) * (shade))
#endif
