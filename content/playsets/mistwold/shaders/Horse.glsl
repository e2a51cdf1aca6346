// Water that takes on a shape from the foot up, and trembles.
uniform float _Range = 0.;              // 1: the whole height is there
uniform float _DeltaTime = 0.;          // seconds
#vertex
void main()
{
    place = (world * vec4(position, 1)).xyz;
    gl_Position = view * vec4(place, 1);
    uv = corner;
    uv2 = position.xy / size;
}
#fragment
void main()
{
    float edge = _Range * 1.1 - uv2.y + .04 * sin(uv2.x * 9. + _DeltaTime * 5.);
    vec4 color = texture(_MainTex, uv + vec2(.006 * sin(uv2.y * 26. - _DeltaTime * 6.), 0.));
    color.rgb = mix(color.rgb, vec3(.95, 1., .98) * color.a, clamp(1.2 - edge * 14., 0., 1.));     // foam where it grows
    result = color * clamp(edge * 60., 0., 1.);
}
