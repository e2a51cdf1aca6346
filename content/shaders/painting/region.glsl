// takes a picture over, byte for byte, where the page's region has the chosen colour
#blend none
uniform sampler2D _FillMask;
uniform vec4 _FillMaskColor;

#fragment
// by the pixel, not by the corners: the same texel whichever part of the page is drawn
vec4 texel(sampler2D picture) { return texelFetch(picture, ivec2(gl_FragCoord.xy * pixel * .5 * textureSize(picture, 0)), 0); }

void main()
{
    if (any(greaterThan(abs(texel(_FillMask).rgb - _FillMaskColor.rgb), vec3(.5 / 255.)))) { discard; }
    result = texel(_MainTex) * tint;
}
