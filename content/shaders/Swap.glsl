// Two pictures, of which the second comes in as the amount goes from 0 to 1.
uniform sampler2D _SwapTex;
uniform float _SwapAmount = 0.;
#fragment
void main() { result = airy(mix(texture(_MainTex, uv), texture(_SwapTex, uv), _SwapAmount) * tint, haze(place.z)); }
