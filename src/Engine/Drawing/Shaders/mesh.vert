#include "lighting.glsl"

layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec3 aNormal;
layout(location = 2) in vec2 aUv;
layout(location = 3) in vec4 aColor;
layout(location = 4) in vec2 aTeamAndGlow;
layout(location = 5) in vec3 aOutward;

// The same for all vertices of an instance: MeshInstance's fields.
layout(location = 6) in mat3x4 aWorld;
layout(location = 9) in vec4 aTint;
layout(location = 10) in vec4 aTeamAndUnlit;
layout(location = 11) in vec4 aRim;
layout(location = 12) in vec4 aOutline;
layout(location = 13) in vec4 aTiling;

uniform mat4 uViewProjection;
uniform float uTopRowFirst;
uniform vec2 uTargetSize;
uniform mat4 uWorldToShadow;
uniform float uShadowTexel; // in world units; 0 without shadows

invariant gl_Position;
out vec3 vPosition;
out vec3 vNormal;
out vec2 vUv;
PER_FACE out vec4 vColor;
#ifdef SHADOWED
PER_FACE out vec3 vShadedColor;
PER_FACE out vec3 vOffSurface;
out vec3 vInMap;
#endif
out float vGlow;
flat out vec4 vRim;

void main()
{
    vPosition = vec4(aPosition, 1.0) * aWorld;
    gl_Position = uViewProjection * vec4(vPosition, 1.0);

#ifdef OUTLINE
    // The back faces, pushed outwards on the screen, show as a line around the front faces.
    vec2 away = (uViewProjection * vec4(vec4(aOutward, 0.0) * aWorld, 0.0)).xy * uTargetSize;
    float pixels = max(aOutline.w * uTargetSize.y, 1.0);
    gl_Position.xy += away / max(length(away), 1e-9) * pixels * 2.0 / uTargetSize * gl_Position.w;
    vColor = vec4(mix(uFogColor, aOutline.rgb, fogClearness(vPosition)), 1.0);
#else
    mat3 rows = mat3(aWorld);
    vec3 squaredScale = rows[0] * rows[0] + rows[1] * rows[1] + rows[2] * rows[2];
    vNormal = aNormal / max(squaredScale, 1e-12) * rows;

    vUv = aUv * aTiling.xy + aTiling.zw;
    vUv.y = mix(vUv.y, 1.0 - vUv.y, uTopRowFirst);

    vColor = aColor * aTint * vec4(mix(vec3(1.0), aTeamAndUnlit.rgb, aTeamAndGlow.x), 1.0);
    vGlow = max(aTeamAndGlow.y, aTeamAndUnlit.w);
    vRim = aRim;
#endif

#ifdef SHADOWED
    // The light has no perspective, so what lies between the corners lies between them in the map as well.
    vShadedColor = shade(vColor.rgb, vPosition, normalize(vNormal), 0.0, vGlow, vRim);
    vInMap = (uWorldToShadow * vec4(vPosition, 1.0)).xyz * 0.5 + 0.5;
    vOffSurface = mat3(uWorldToShadow) * (normalize(vNormal) * 1.5 + uTowardsLight) * uShadowTexel * 0.5;
#endif
#ifdef PLAIN
    // Without texture or fog, nothing but a shadow changes within a face that its corners do not show.
    vColor.rgb = shade(vColor.rgb, vPosition, normalize(vNormal), 1.0, vGlow, vRim);
#endif
}
