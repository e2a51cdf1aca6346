// Bulbs, painted signs and the ball: cards that get darker, and glow.
uniform float _ColorMultiplier = 1.;
uniform float _FlashAmount, _LightPhase, _Brightness;       // how much of its light is on
uniform float _Intensity = 1.;                              // the same: a sixth above 1 is all of it
#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(position, 1);
    gl_Position = view * at;
    share = haze(world[3].z);
    uv = corner;
}
#fragment
flat in float share;
void main()
{
    vec4 paint = texture(_MainTex, uv) * tinted;
    float glow = clamp(max(max(_FlashAmount, _LightPhase), max(_Brightness, 6. * (_Intensity - 1.))), 0., 1.);
    paint.rgb = mix(min(paint.rgb * _ColorMultiplier, vec3(paint.a)), vec3(1., .98, .82) * paint.a, .85 * glow);
    result = airy(paint, share);
}
