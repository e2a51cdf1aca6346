// The face of a piece of card, with as much air before it as before its foot.
uniform float _Air = -1.;       // share of the air before it; by its depth when below 0

#vertex
flat out float share;
void main()
{
    gl_Position = view * (world * vec4(position, 1));
    share = _Air < 0. ? haze(world[3].z) : _Air;
    uv = corner;
}

#fragment
flat in float share;
void main() { result = airy(texture(_MainTex, uv) * tinted, share); }
