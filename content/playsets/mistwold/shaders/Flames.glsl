// Flames of paper that climb through a tree.
uniform float _FireAmount = 0.;         // how far up they are, 0 to 1
uniform float _FireAlpha = 1.;         // how much of them is left: they go out from below
#vertex
void main()
{
    place = (world * vec4(position, 1)).xyz;
    gl_Position = view * vec4(place, 1);
    uv = corner;
    uv2 = position.xy / size;
}
#fragment
void main() { result = texture(_MainTex, uv) * clamp((_FireAmount * 1.1 - uv2.y) * 12., 0., 1.) * clamp((uv2.y - 1. + _FireAlpha * 1.1) * 12., 0., 1.); }
