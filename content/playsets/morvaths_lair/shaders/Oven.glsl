// What drives into an oven melts into its glow, and a door that sinks is gone below the floor.
uniform float _Floor;
uniform vec2 _Heat;                 // how far back the glow begins, and where there is nothing else

#fragment
void main()
{
    vec4 paint = texture(_MainTex, uv) * tinted;
    float heat = smoothstep(_Heat.x, _Heat.y, place.z);
    paint.rgb = mix(paint.rgb, vec3(.96, .6, .29) * paint.a, heat);
    result = paint * step(_Floor, place.y) * (1. - heat * heat);
}
