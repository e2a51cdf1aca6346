// the child's paint, glitter that twinkles in it, and the lines on top
uniform sampler2D _LineArt, _Mask, _SparkleMask;

#fragment
float chance(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

// one flake in each cell: it flashes when it turns to the light
float flakes(vec2 at, float speed)
{
    vec2 cell = floor(at);
    float seed = chance(cell);
    vec2 middle = .3 + .4 * vec2(seed, chance(cell + 7.));
    float shape = 1. - smoothstep(.08, .34, length(fract(at) - middle));
    return shape * pow(.5 + .5 * sin(time * speed + seed * 40.), 12.);
}

// here and there one catches the light fully: a star that comes and goes
float stars(vec2 at)
{
    vec2 cell = floor(at);
    float seed = chance(cell), size = sqrt(max(sin(time * (1.4 + seed) + seed * 60.), 0.));
    vec2 off = abs(fract(at) - .4 - .2 * vec2(chance(cell + 3.), seed));
    return smoothstep(0., .1, .68 * size - sqrt(off.x) - sqrt(off.y));
}

void main()
{
    vec3 paint = texture(_MainTex, uv).rgb;
    float glitter = texture(_SparkleMask, uv).r;
    if (glitter > .01)
    {
        float light = flakes(uv * 150., 2.3) + .7 * flakes(uv * 83. + 3.7, 1.6) + 1.8 * stars(uv * 22.);
        paint += glitter * light * (vec3(.55) + .45 * paint);
    }
    vec4 line = texture(_LineArt, uv);
    result = vec4(min(paint, 1.) * (1. - line.a) + line.rgb, 1) * texture(_Mask, uv).r * tint;
}
