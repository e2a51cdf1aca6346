// A funnel of leaves that turns: one half of it, as if painted on a cone.
uniform float _InputTime = 0., _NoiseScrollSpeed = 0., _NoiseColorStrength = 0.;
uniform float _WavePeriod = 0., _WaveAmount = 0., _WaveSpeed = 0.;
uniform float _FresnelBias = 1., _FresnelScale = 0.;
#vertex
void main()
{
    place = (world * vec4(position, 1)).xyz;
    gl_Position = view * vec4(place, 1);
    uv = corner;
    tint = color;
}
#fragment
void main()
{
    float up = uv.y, radius = .07 + .36 * pow(up, .8);
    float off = (uv.x - .5 - 40. * _WaveAmount * sin(up * _WavePeriod - _InputTime * _WaveSpeed) * (.3 + up)) / radius;
    float turn = asin(clamp(off, -1., 1.)) / 3.1416;
    vec2 at = vec2(turn * _MainTex_TilingOffset.x - _InputTime * _NoiseScrollSpeed * sign(_MainTex_TilingOffset.x), up * _MainTex_TilingOffset.y - abs(off) * .08 + .5 * turn);
    float face = sqrt(max(1. - off * off, 0.));
    vec4 leaf = textureLod(_MainTex, fract(at), 0.) * tint;
    leaf.rgb *= 1. - _NoiseColorStrength * (1. - face);
    result = leaf * clamp((1. - abs(off)) * 20., 0., 1.) * clamp(_FresnelBias + _FresnelScale * face, 0., 1.) * step(up, .98 - .12 * abs(fract(at.x * 9.) - .5));
}
