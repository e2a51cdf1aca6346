// The whole picture as an old photograph: brown, and darker towards its corners.
#fragment
void main()
{
    vec4 seen = texture(_MainTex, uv);
    vec2 away = uv - .5;
    result = vec4(vec3(1, .87, .68) * dot(seen.rgb, vec3(.3, .59, .11)) * (1.1 - dot(away, away)), seen.a);
}
