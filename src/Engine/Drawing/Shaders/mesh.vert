#include "lighting.glsl"

layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 4) in vec2 aTeamAndGlow;
layout(location = 5) in vec3 aOutward;

// Eight texels an instance, in the order of MeshInstance's fields.
uniform samplerBuffer uInstances;
uniform int uFirstInstance;
uniform mat4 uViewProjection;
uniform float uTopRowFirst;
uniform vec2 uTargetSize;

invariant gl_Position;
out vec3 vPosition;
out vec3 vNormal;
out vec2 vUv;
out vec4 vColor;
out float vGlow;
flat out vec4 vRim;

vec4 instance(int field)
{
    return texelFetch(uInstances, (uFirstInstance + gl_InstanceID) * 8 + field);
}

void main()
{
    mat3x4 world = mat3x4(instance(0), instance(1), instance(2));
    vPosition = vec4(aPosition, 1.0) * world;
    gl_Position = uViewProjection * vec4(vPosition, 1.0);

#ifdef OUTLINE
    // The back faces, pushed outwards on the screen, show as a line around the front faces.
    vec4 outline = instance(6);
    vec2 away = (uViewProjection * vec4(vec4(aOutward, 0.0) * world, 0.0)).xy * uTargetSize;
    float pixels = max(outline.w * uTargetSize.y, 1.0);
    gl_Position.xy += away / max(length(away), 1e-9) * pixels * 2.0 / uTargetSize * gl_Position.w;
    vColor = vec4(mix(uFogColor, outline.rgb, fogClearness(vPosition)), 1.0);
#else
    mat3 rows = mat3(world);
    vec3 squaredScale = rows[0] * rows[0] + rows[1] * rows[1] + rows[2] * rows[2];
    vNormal = aNormal / max(squaredScale, 1e-12) * rows;

    vec4 tiling = instance(7);
    vUv = aUv * tiling.xy + tiling.zw;
    vUv.y = mix(vUv.y, 1.0 - vUv.y, uTopRowFirst);

    vec4 teamAndUnlit = instance(4);
    vColor = aColor * instance(3) * vec4(mix(vec3(1.0), teamAndUnlit.rgb, aTeamAndGlow.x), 1.0);
    vGlow = max(aTeamAndGlow.y, teamAndUnlit.w);
    vRim = instance(5);
#endif

#ifdef PLAIN
    // Without texture, shadows or fog, nothing changes within a face that its corners do not show.
    vColor.rgb = shade(vColor.rgb, vPosition, normalize(vNormal), 1.0, vGlow, vRim);
#endif
}
