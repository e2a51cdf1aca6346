// the child's paint, and the lines on top
#blend none
uniform sampler2D _LineArt;

#fragment
void main()
{
    vec4 line = texture(_LineArt, uv);
    result = vec4(texture(_MainTex, uv).rgb * (1. - line.a) + line.rgb, 1);
}
