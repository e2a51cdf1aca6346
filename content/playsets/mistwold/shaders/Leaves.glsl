// A heap of leaves: none where the ground is bare, highest in the middle, and darker towards its foot.
const vec2 whole = vec2(3.84, 1.92);
#vertex
void main()
{
    vec2 far = corner / whole * 2. - 1.;
    float high = position.y * (1.25 - .75 * far.x * far.x) * (.93 + .16 * sin(corner.x * 4.3 + corner.y * 2.));
    vec3 at = vec3(position.x, high, position.z);
    place = (world * vec4(at, 1)).xyz;
    facing = normalize(mat3(world) * normal);
    gl_Position = view * vec4(place, 1);
    vec4 middle = view * world * vec4(whole.x / 2., 0, whole.y / 2., 1);
    float aside = middle.x / middle.w / view[0][0];      // how far from the side one looks at it
    uv = vec2((corner.x - aside * (corner.y - whole.y / 2.)) * .55, high * .95 - corner.y * .24);      // as the flat view sees it, or leaves would be smeared over the slopes
    uv2 = vec2(position.y, high);
}
#fragment
void main()
{
    vec4 leaf = textureGrad(_MainTex, fract(uv), dFdx(uv), dFdy(uv));      // no seam where the picture begins again
    float there = clamp((uv2.x + leaf.g * .09 - .085) * 60., 0., 1.);
    float isLeaf = smoothstep(.78, .95, leaf.a);        // the picture lets light through between them
    leaf.rgb /= leaf.a;
    float ridge = dot(normalize(facing), normalize(eye - place));       // what lies edge-on is the rim against what is behind: there only whole leaves stick out
    there *= mix(isLeaf, 1., smoothstep(.2, .34, ridge));
    leaf.rgb *= .74 + .3 * smoothstep(0., .4, uv2.y) + .1 * dot(normalize(facing), vec3(-.6, .4, -.4));
    result = airy(vec4(min(leaf.rgb, 1.), 1.), haze(place.z)) * there;
}
