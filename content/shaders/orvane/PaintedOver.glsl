// A painting over the colours that the page was drawn with: they show where its paper is still white. The palette's own white is a little darker.
// The rim of a stroke is half white, and the paper beside it is speckled by the file's packing. How much of the stroke is there is told by
// the strongest colour nearby; elsewhere the middle of some pixels counts.
uniform sampler2D _DrawnTex, _MaskTex;
const float paper = .035, firm = .7;

#fragment
float ink(vec3 colour) { return 1. - min(colour.r, min(colour.g, colour.b)); }

// Most pixels are one or the other, and need no look around.
vec4 between(vec4 drawn, vec4 painted, float here)
{
    vec4 stroke = painted;
    float least = here, most = here, middle = here / 9.;
    for (int i = 0; i < 16; i++)
    {
        float angle = float(i) * .785398 + (i < 8 ? 0. : .3927);
        vec4 other = textureLod(_MainTex, uv + vec2(cos(angle), sin(angle)) * (i < 8 ? 3. : 9.) / 1024., 0.);
        float there = ink(other.rgb);
        least = min(least, there);
        if (i < 8) { middle += there / 9.; }
        if (there > most) { most = there; stroke = other; }
    }
    bool isRim = least < .02 && here < most * .9 && most > .2;
    return isRim ? mix(drawn, stroke, smoothstep(.2, .8, here / most)) : mix(drawn, painted, smoothstep(paper, .055, min(here, middle)));
}

void main()
{
    vec4 painted = texture(_MainTex, uv), drawn = texture(_DrawnTex, uv);
    float cut = texture(_MaskTex, uv).a, here = ink(painted.rgb);
    result = tint * cut * (cut == 0. || here < paper ? drawn : here > firm ? painted : between(drawn, painted, here));
}
