// a pattern cut to the shape of the image that shows it, or a stamp in its own shape
uniform sampler2D _Texture;
uniform float _Cut = 1.;
uniform float _Width = 1., _Height = 1.;        // how much of the picture is seen

#fragment
void main() { result = texture(_Texture, uv * vec2(_Width, _Height)) * mix(1., texture(_MainTex, uv).a, _Cut) * tint; }
