// colour and pattern where the page's region has the chosen colour
uniform sampler2D _FillMask;
uniform vec4 _FillMaskColor;

#fragment
void main()
{
    vec3 region = texelFetch(_FillMask, ivec2(gl_FragCoord.xy * pixel * .5 * textureSize(_FillMask, 0)), 0).rgb;
    if (any(greaterThan(abs(region - _FillMaskColor.rgb), vec3(.5 / 255.)))) { discard; }
    result = texture(_MainTex, uv) * tint;
}
