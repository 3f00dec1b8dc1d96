uniform sampler2D uTexture;

#ifdef DISTORTED_PICTURE
uniform sampler2D uNoise;
uniform vec2 uNoiseShift;
uniform float uStrength;
uniform float uTopRowFirst;
uniform vec4 uArea; // the picture's corners in its texture
#endif

in vec2 vUv;
in vec4 vColor;

out vec4 oColor;

void main()
{
#ifdef DISTORTED_PICTURE
    vec2 size = uArea.zw - uArea.xy;
    vec2 inArea = (vec2(vUv.x, mix(vUv.y, 1.0 - vUv.y, uTopRowFirst)) - uArea.xy) / size;
    inArea += (texture(uNoise, inArea + uNoiseShift).rg * 2.0 - 1.0) * uStrength * 0.04;
    vec2 uv = uArea.xy + inArea * size;
    vec2 inside = clamp((0.5 - abs(inArea - 0.5)) / fwidth(inArea), 0.0, 1.0);
    oColor = texture(uTexture, vec2(uv.x, mix(uv.y, 1.0 - uv.y, uTopRowFirst))) * vColor * inside.x * inside.y;
#else
    oColor = texture(uTexture, vUv) * vColor;
#endif
#ifdef GRAY
    oColor.rgb = vec3(dot(oColor.rgb, vec3(0.299, 0.587, 0.114)));
#endif
}
