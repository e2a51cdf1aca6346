// A piece of card: its picture in front, and its thickness on the sides that the viewer can see.
// uv2.x of the mesh: 1 = picture, 0 = edge. Corners with a long normal lie one pixel outside and are clear: they smooth the outline.
uniform float _Air = -1.;       // share of the air before it; by its depth when below 0

#vertex
out float picture, share;
out vec4 edge;
void main()
{
    vec3 outward = mat3(world) * normal;
    vec3 front = (world * vec4(position.xy, 0, 1)).xyz;
    float seen = corner2.x > .5 ? 1. : step(0., dot(outward, eye - front));     // edges that face away fold up
    place = (world * vec4(position.xy, position.z * seen, 1)).xyz;
    gl_Position = view * vec4(place, 1);

    vec2 way = normalize((view * vec4(outward, 0)).xy / pixel + 1e-6);
    float feather = step(2., dot(normal, normal));
    gl_Position.xy += way * pixel * feather * seen * gl_Position.w;

    float light = clamp(.5 + .5 * dot(way, vec2(-.6, .8)), 0., 1.);             // it comes from above left
    picture = corner2.x;
    edge = vec4(mix(vec3(.73, .54, .37), vec3(1., .965, .89), light), 1) * (1. - feather) * (1. - picture);
    share = _Air < 0. ? haze((world * vec4(0, 0, 0, 1)).z) : _Air;
    uv = corner;
    tint = tinted;
}

#fragment
in float picture, share;
in vec4 edge;
void main() { result = airy((texture(_MainTex, uv) * picture + edge) * tint, share); }
