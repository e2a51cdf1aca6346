// A funnel of leaves that turns: one half of it. Each leaf has a cell of the picture to itself and is there or not, so the rim is made of whole leaves.
uniform float _InputTime = 0., _NoiseScrollSpeed = 0., _NoiseColorStrength = 0.;
uniform float _WavePeriod = 0., _WaveAmount = 0., _WaveSpeed = 0.;
uniform float _FresnelBias = 1., _FresnelScale = 0.;
const vec2 cells = vec2(8, 4);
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
    float turn = asin(clamp(off, -1., 1.)) / 3.1416, moved = _InputTime * _NoiseScrollSpeed * sign(_MainTex_TilingOffset.x);
    vec2 at = vec2(turn * _MainTex_TilingOffset.x - moved, log(1. + 2.5 * up) * _MainTex_TilingOffset.y + .3 * turn) * cells, middle = floor(at) + .5;
    float lifted = fract(middle.x * .618);      // each column is higher or lower than its neighbours, or one would see rows
    middle.y = floor(at.y + lifted) + .5 - lifted;
    float side = (middle.x / cells.x + moved) / _MainTex_TilingOffset.x, face = max(cos(side * 3.1416), 0.);
    vec4 leaf = textureLod(_MainTex, fract((at + vec2(0, lifted)) / cells), 0.) * tint;
    leaf.rgb *= 1. - _NoiseColorStrength * (1. - face);
    result = leaf * step(abs(side), .41) * step(abs(off), .995) * step(middle.y, 1.2 * _MainTex_TilingOffset.y * cells.y) * clamp(_FresnelBias + _FresnelScale * face, 0., 1.);
}
