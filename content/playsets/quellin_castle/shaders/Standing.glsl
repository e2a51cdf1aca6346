// A card as it stands on the stage, with the air before it.
#vertex
flat out float share;
void main()
{
    vec4 at = world * vec4(position, 1);
    gl_Position = view * at;
    place = at.xyz;
    share = haze(world[3].z);
    uv = corner;
}

#fragment
flat in float share;
