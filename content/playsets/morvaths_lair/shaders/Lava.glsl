// Layers of hot paper that slide over each other, where the picture is as bright as lava; its rim of rock stays.
uniform vec4 _InputTime;            // 0 to 1, over and over

#fragment
void main()
{
    vec4 paint = texture(_MainTex, uv);
    float t = 6.2832 * _InputTime.x;
    float way = uv.y * 5. + .4 * sin(9. * uv.x + t) + .25 * sin(17. * uv.x - 2. * t + 6. * uv.y);
    float layer = fract(way * .5), edge = smoothstep(0., .05, layer) * smoothstep(.5, .45, layer);
    vec3 hot = mix(vec3(.96, .60, .25), vec3(.91, .38, .24), edge);
    hot = mix(hot, vec3(1., .85, .47), smoothstep(.06, 0., abs(layer - .75)));
    float lava = smoothstep(.8, .9, paint.r);
    result = vec4(mix(paint.rgb, hot * paint.a, lava), paint.a);
}
