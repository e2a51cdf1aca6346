// A wave runs through a strip of paper.
uniform float _Position = 0., _WaveLength = 6., _Size = 0.;

#fragment
void main() { result = texture(_MainTex, uv - vec2(0., _Size * (.5 + .5 * sin((uv.x - .5) * _WaveLength + _Position)))) * tinted * clamp((1. - uv.y) * 20., 0., 1.); }
