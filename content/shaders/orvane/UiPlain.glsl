// A picture in the colour of the widget that shows it. It fades over its outermost pixel: one that hangs askew would have steps there.
#fragment
void main()
{
    vec2 inside = min(uv, 1. - uv) / max(fwidth(uv), 1e-6);
    result = texture(_MainTex, uv) * tint * clamp(min(inside.x, inside.y), 0., 1.);
}
