// A sticker held up to the light: its picture on both sides, its thickness on those that can be seen, and a gleam that wanders as it turns.
// uv2.x of the mesh: 1 = picture, 0 = edge. Corners with a long normal lie one pixel outside and are clear: they smooth the outline.

#vertex
out float picture, gleam, shade;
out vec4 edge;
void main()
{
    vec3 outward = mat3(world) * normal, away = normalize(world[2].xyz + 1e-9);
    vec3 front = (world * vec4(position.xy, 0, 1)).xyz;
    float side = sign(dot(away, front - eye));                                  // the thickness always lies behind the picture
    float seen = corner2.x > .5 ? 1. : step(0., dot(outward, eye - front));     // edges that face away fold up
    place = (world * vec4(position.xy, position.z * seen * side, 1)).xyz;
    gl_Position = view * vec4(place, 1);

    vec2 way = normalize((view * vec4(outward, 0)).xy / pixel + 1e-6);
    float feather = step(2., dot(normal, normal));
    gl_Position.xy += way * pixel * feather * seen * gl_Position.w;

    float light = clamp(.5 + .5 * dot(way, vec2(-.6, .8)), 0., 1.);             // it comes from above left
    picture = corner2.x;
    edge = vec4(mix(vec3(.80, .63, .45), vec3(.97, .89, .76), light), 1) * (1. - picture);
    gleam = corner.x - .55 * corner.y - .22 + 1.9 * away.x * side;
    shade = .5 * max(0., -away.x * side);
    uv = corner;
    tint = tinted * (1. - feather);
}

#fragment
in float picture, gleam, shade;
in vec4 edge;
void main()
{
    vec4 face = texture(_MainTex, uv);
    vec3 paint = (face.rgb + vec3(1., .965, .89) * (1. - face.a)) * mix(vec3(1, .99, .965), vec3(.95, .88, .78), shade);
    paint = mix(paint, vec3(1), .24 * smoothstep(.13, .02, abs(gleam)));
    result = (vec4(paint, 1) * picture + edge) * tint;
}
