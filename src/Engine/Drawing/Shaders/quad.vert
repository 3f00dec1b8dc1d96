layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aUv;
layout(location = 2) in vec4 aColor;

uniform mat4 uViewProjection;
uniform vec4 uTint;
uniform vec4 uTiling;
uniform float uTopRowFirst;
uniform float uCoverage; // 0 for additive things, which hide nothing behind them

#ifdef DISTORTED_TEXT
uniform sampler2D uNoise;
uniform vec2 uNoiseShift;
uniform float uStrength;
#endif

out vec2 vUv;
out vec4 vColor;

void main()
{
    vUv = aUv * uTiling.xy + uTiling.zw;
    vUv.y = mix(vUv.y, 1.0 - vUv.y, uTopRowFirst);
    vec4 color = aColor * uTint;
    vColor = vec4(color.rgb, uCoverage) * clamp(color.a, 0.0, 1.0);
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
#ifdef DISTORTED_TEXT
    // The glyphs lie close together in their atlas, so it is their corners that sway, not their texture.
    vec2 sway = textureLod(uNoise, gl_Position.xy / gl_Position.w * vec2(3.2, 1.8) + uNoiseShift, 0.0).rg * 2.0 - 1.0;
    gl_Position.xy += sway * uStrength * vec2(0.004, 0.007) * gl_Position.w;
#endif
}
