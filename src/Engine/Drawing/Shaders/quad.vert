layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aUv;
layout(location = 2) in vec4 aColor;

uniform mat4 uViewProjection;
uniform vec4 uTint;
uniform vec4 uTiling;
uniform float uTopRowFirst;
uniform float uCoverage; // 0 for additive things, which hide nothing behind them

out vec2 vUv;
out vec4 vColor;

void main()
{
    vUv = aUv * uTiling.xy + uTiling.zw;
    vUv.y = mix(vUv.y, 1.0 - vUv.y, uTopRowFirst);
    vec4 color = aColor * uTint;
    vColor = vec4(color.rgb, uCoverage) * clamp(color.a, 0.0, 1.0);
    gl_Position = uViewProjection * vec4(aPosition, 1.0);
}
