// A cover of leaves: none where the ground is bare, and lighter where it looks towards the light.
#vertex
void main()
{
    place = (world * vec4(position, 1)).xyz;
    facing = normalize(mat3(world) * normal);
    gl_Position = view * vec4(place, 1);
    uv = vec2(corner.x * .8, position.y * 1.2 + corner.y * .33);      // leaves lie at a slant, or the flat view would squeeze them
    uv2 = vec2(position.y, 0);
}
#fragment
void main()
{
    vec4 leaf = textureGrad(_MainTex, fract(uv), dFdx(uv), dFdy(uv));      // no seam where the picture begins again
    float there = clamp((uv2.x + leaf.g * .09 - .085) * 60., 0., 1.);
    leaf.rgb *= .86 + .3 * dot(normalize(facing), vec3(-.5, .6, -.4));
    result = airy(vec4(min(leaf.rgb, 1.), 1.), haze(place.z)) * there;
}
