uniform sampler2D uTexture;
uniform vec2 uStep;
uniform vec4 uTint;
uniform float uGray;
uniform vec3 uSky, uEquator, uGround;
uniform vec3 uForward, uUp, uRight; // uUp and uRight reach the picture's edges

in vec2 vUv;

out vec4 oColor;

vec4 pair(vec2 offset)
{
    return texture(uTexture, vUv + offset) + texture(uTexture, vUv - offset);
}

void main()
{
#if defined(REDUCE)
    oColor = (pair(uStep) + pair(vec2(uStep.x, -uStep.y))) / 4.0;
#elif defined(BLUR)
    oColor = (texture(uTexture, vUv) * 5.0 + pair(uStep) * 4.0 + pair(uStep * 2.0) * 2.5 + pair(uStep * 3.0)) / 20.0;
#elif defined(SKY)
    float height = normalize(uForward + uRight * (vUv.x * 2.0 - 1.0) + uUp * (vUv.y * 2.0 - 1.0)).y;
    oColor = vec4(mix(uEquator, height > 0.0 ? uSky : uGround, sqrt(abs(height))), 1.0);
#else
    oColor = texture(uTexture, vUv) * vec4(uTint.rgb, 1.0) * uTint.a;
    oColor.rgb = mix(oColor.rgb, vec3(dot(oColor.rgb, vec3(0.299, 0.587, 0.114))), uGray);
#endif
}
