// Water that falls: its picture repeats from top to bottom.
#fragment
void main() { result = airy(textureLod(_MainTex, fract(uv), 0.) * clamp((1. - abs(2. * uv2.x - 1.)) * 40., 0., 1.), haze(place.z)); }
