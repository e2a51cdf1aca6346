// what the page casts on the mat; its sprite is a tenth larger than the page, and a page that is cut out casts only its own shape
uniform sampler2D _Mask;

#fragment
void main()
{
    vec2 onPage = (uv - .5) * 1.1;
    vec2 inside = 1. - smoothstep(.475, .525, abs(onPage));
    result = vec4(.29, .173, .251, 1) * .3 * inside.x * inside.y * texture(_Mask, onPage + .5).r;
}
