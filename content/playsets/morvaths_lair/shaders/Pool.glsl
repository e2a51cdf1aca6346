// Water that shows the rings which a camera above it sees.
uniform sampler2D _RippleTex;
uniform float _Depth = .387;        // the pool's depth as a share of its width: the camera sees a square

#fragment
void main()
{
    vec2 at = vec2(uv.x, .5 + (uv.y - .5) * _Depth);
    float ring = texture(_RippleTex, at).r;
    vec4 paint = texture(_MainTex, uv + vec2(0., .05 * ring));
    float water = smoothstep(.08, .2, paint.b - paint.r);       // not on the rim of stone
    result = vec4(mix(paint.rgb, vec3(.93, 1., 1.) * paint.a, ring * water * .85), paint.a);
}
