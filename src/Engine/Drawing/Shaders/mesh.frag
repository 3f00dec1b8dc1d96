#include "lighting.glsl"

const int Opaque = 0, Cutout = 1, Translucent = 2, Additive = 3;

uniform sampler2D uTexture;
uniform sampler2DShadow uShadowMap;
uniform int uBlending;
uniform float uGray;
uniform mat4 uWorldToShadow;
uniform float uShadowTexel; // in world units; 0 without shadows

in vec3 vPosition;
in vec3 vNormal;
in vec2 vUv;
PER_FACE in vec4 vColor;
#ifdef SHADOWED
PER_FACE in vec3 vShadedColor;
PER_FACE in vec3 vOffSurface;
in vec3 vInMap;
#endif
in float vGlow;
flat in vec4 vRim;

out vec4 oColor;

const vec3 SceneryInShadow = vec3(0.58, 0.6, 0.7);

float unshadowed(vec3 normal)
{
#ifdef SHADOWED
    vec3 place = vInMap + vOffSurface;
    return texture(uShadowMap, vec3(place.xy, min(place.z, 1.0)));
#else
    if (uShadowTexel == 0.0) return 1.0;
    // Looking the point up a little off its surface keeps faces from shadowing themselves.
    vec3 point = vPosition + (normal * 1.5 + uTowardsLight) * uShadowTexel;
    vec3 inMap = (uWorldToShadow * vec4(point, 1.0)).xyz * 0.5 + 0.5;
    return texture(uShadowMap, vec3(inMap.xy, min(inMap.z, 1.0)));
#endif
}

void main()
{
#if defined(SHADOW)
    oColor = vec4(0.0);
#elif defined(PLAIN) && defined(SHADOWED)
    oColor = vec4(mix(vShadedColor, vColor.rgb, unshadowed(vNormal)), 1.0);
#elif defined(OUTLINE) || defined(PLAIN)
    oColor = vec4(vColor.rgb, 1.0);
#elif defined(BAKED) && defined(SHADOWED)
    oColor = vec4(texture(uTexture, vUv).rgb * vColor.rgb * mix(SceneryInShadow, vec3(1.0), unshadowed(vNormal)), 1.0);
#elif defined(BAKED)
    oColor = vec4(texture(uTexture, vUv).rgb * vColor.rgb, 1.0);
#elif defined(BAKED_IN_FOG)
    vec3 dimming = mix(SceneryInShadow, vec3(1.0), unshadowed(vNormal));
    oColor = vec4(mix(uFogColor, texture(uTexture, vUv).rgb * vColor.rgb * dimming, fogClearness(vPosition)), 1.0);
#else
    vec4 texel = texture(uTexture, vUv);
    float alpha = clamp(texel.a * vColor.a, 0.0, 1.0);
#ifdef CUTOUT
    if (alpha < 0.5) discard;
#endif
    vec3 normal = normalize(vNormal);
    vec3 color = shade(texel.rgb / max(texel.a, 1e-4) * vColor.rgb, vPosition, normal, unshadowed(normal), vGlow, vRim);
    color = mix(color, vec3(dot(color, vec3(0.299, 0.587, 0.114))), uGray);
    color = mix(uBlending == Additive ? vec3(0.0) : uFogColor, color, fogClearness(vPosition));
    oColor = uBlending < Translucent ? vec4(color, 1.0) : vec4(color, uBlending == Additive ? 0.0 : 1.0) * alpha;
#endif
}
