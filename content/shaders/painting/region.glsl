// takes a picture over, byte for byte, where the page's region has the chosen colour
#blend none
uniform sampler2D _FillMask;
uniform vec4 _FillMaskColor;

#fragment
vec4 texel(sampler2D picture) { return texelFetch(picture, ivec2(uv * textureSize(picture, 0)), 0); }

void main()
{
    if (any(greaterThan(abs(texel(_FillMask).rgb - _FillMaskColor.rgb), vec3(.5 / 255.)))) { discard; }
    result = texel(_MainTex) * tint;
}
