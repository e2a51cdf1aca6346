// Something that rises out of the dark: its middle first, like smoke that takes on a shape.
uniform float _EffectT = 0.;            // 0 hidden, 1 there
#vertex
void main()
{
    gl_Position = view * (world * vec4(position, 1));
    uv = corner;
    uv2 = vec2(position.x, position.y - size.y * .4) / size.y;
}
#fragment
void main()
{
    float smoke = length(uv2) + .06 * sin(uv2.x * 23. + uv2.y * 9.) + .05 * sin(uv2.y * 31. - uv2.x * 13.);
    float there = clamp((_EffectT * 1.05 - smoke) * 6., 0., 1.);
    vec4 color = texture(_MainTex, uv) * tinted;
    color.rgb = mix(vec3(.62, .85, 1.) * color.a, color.rgb, clamp((_EffectT * 1.05 - smoke) * 4. - .5, 0., 1.));
    result = color * there * step(.001, _EffectT);
}
