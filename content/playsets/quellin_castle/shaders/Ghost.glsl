// A picture that rises through its sheet, three times as high as itself, and fades at both ends.
uniform float _ScrollAmount = 0.;       // 0 at the foot, 1 at the top
#fragment
void main()
{
    vec2 at = vec2(uv.x + .06 * sin(9. * uv.y + 8. * _ScrollAmount), 3. * uv.y - 2. * _ScrollAmount);
    float there = step(0., at.y) * step(at.y, 1.) * clamp(6. * _ScrollAmount, 0., 1.) * clamp(4. - 4. * _ScrollAmount, 0., 1.);
    result = texture(_MainTex, clamp(at, 0., 1.)) * tint * there * .92;
}
