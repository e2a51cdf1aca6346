// the sun behind a page that is celebrated, with the rays of the theatre of rewards; it fills any window

#fragment
void main()
{
    vec2 away = uv - .5;
    float far = length(away), soft = .001;
    float turn = fract((atan(away.y, away.x) + .4) * 1.90986);
    float edge = soft / max(far, soft);
    float ray = smoothstep(.25 - edge, .25 + edge, turn) * (1. - smoothstep(.75 - edge, .75 + edge, turn));
    vec3 color = mix(vec3(1., .941, .812), vec3(1., .902, .682), ray);
    color = mix(vec3(1., .855, .545), color, smoothstep(.2 - soft, .2 + soft, far));
    result = vec4(color, 1.) * (1. - smoothstep(.497, .499, far));
}
