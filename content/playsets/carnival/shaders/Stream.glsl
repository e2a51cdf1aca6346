// Water that runs along a line: a light stripe in the middle, and bright dashes that hurry on.
uniform float _TileOffset;
#fragment
void main()
{
    float across = abs(uv.y - .5) * 2., dash = fract(uv.x * 9. - _TileOffset * .6);
    vec3 water = mix(vec3(.49, .76, .86), vec3(.76, .92, .96), step(across, .55));
    water = mix(water, vec3(1.), step(dash, .38) * step(across, .3));
    result = vec4(water, 1.) * smoothstep(1., .86, across);
}
