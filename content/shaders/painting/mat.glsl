// the cutting mat: squares without end, so that it fills a window of any shape
#blend none

#fragment
void main()
{
    vec2 squares = place.xy * 13.;
    vec2 away = abs(fract(squares + .5) - .5);
    float line = 1. - smoothstep(.012, .026, min(away.x, away.y));
    result = vec4(mix(vec3(.663, .812, .769), vec3(.616, .776, .729), line), 1);
}
