// The thickness of a piece of card, on the sides that the viewer can see. Corners with a long normal lie one pixel outside and are clear:
// they smooth the outline. Its splinters cover many more pixels than they show, so all the work is done at their corners.
#include "Shaders/Light"
#include "Shaders/Bend"
uniform float _Air = -1.;       // share of the air before it; by its depth when below 0

#vertex
void main()
{
    vec3 outward = mat3(world) * normal;
    vec3 front = (world * vec4(position.xy, 0, 1)).xyz;
    float seen = step(0., dot(outward, eye - front));                           // edges that face away fold up
    vec4 at = world * vec4(bent(vec3(position.xy, position.z * seen)), 1);
    gl_Position = view * at;

    vec2 way = normalize((view * vec4(outward, 0)).xy / pixel + 1e-6);
    float feather = step(2., dot(normal, normal));
    gl_Position.xy += way * pixel * feather * seen * gl_Position.w;

    float light = clamp(.5 + .5 * dot(way, vec2(-.6, .8)), 0., 1.);             // it comes from above left
    vec4 edge = vec4(mix(vec3(.73, .54, .37), vec3(1., .965, .89), light), 1) * (1. - feather);
    tint = airy(lit(edge, tinted, at.xyz, outward), _Air < 0. ? haze(world[3].z) : _Air);
}

#fragment
void main() { result = tint; }
