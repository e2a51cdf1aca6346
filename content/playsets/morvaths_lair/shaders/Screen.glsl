// What a screen on the wall shows: nothing when off; a glitch pushes its rows aside.
uniform float _OnAmount = 0.;
uniform float _GlitchDistortion = 0.;

#fragment
void main()
{
    float row = floor(uv.y * 24.);
    float push = (fract(sin(row * 12.9898 + _GlitchDistortion) * 43758.5453) - .5) * _GlitchDistortion * .004;
    vec3 picture = texture(_MainTex, vec2(fract(uv.x + push), uv.y)).rgb;
    float lit = smoothstep(0., .04, _OnAmount * .52 - abs(uv.y - .5));          // it opens from the middle, as old screens do
    vec2 rim = min(uv, 1. - uv) * vec2(160., 100.);
    result = vec4(picture, 1) * lit * _OnAmount * clamp(min(rim.x, rim.y), 0., 1.);
}
