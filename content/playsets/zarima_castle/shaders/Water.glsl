// Water in a basin: rings that wander, and light on them.
uniform float _WaveSpeed = .1;                  // how fast, how high
uniform float _WaveAmp = .06;
uniform vec4 _SurfaceNoiseScroll = vec4(0);     // the light on it drifts
#vertex
void main()
{
    gl_Position = view * (world * vec4(position, 1));
    uv = corner;
    uv2 = position.xy / size.y;
}
#fragment
void main()
{
    vec4 color = texture(_MainTex, uv) * tinted;
    float ring = sin(length(uv2 * vec2(1., 4.)) * 9. + dot(_SurfaceNoiseScroll.xy, uv2) * 60.);
    result = color + vec4(vec3(color.a * _WaveAmp * 1.6 * smoothstep(.2, .9, ring)), 0.);
}
