// What the vertex and the fragment shader of meshes share.
#ifdef FLAT
#define PER_FACE flat
#else
#define PER_FACE
#endif

uniform vec4 uEye; // a point, or with w = 0 the direction towards a camera without perspective
uniform vec3 uSky, uEquator, uGround;
uniform vec3 uLight, uTowardsLight;
uniform vec3 uFogColor;
uniform float uFogDensity;

float fogClearness(vec3 position)
{
    float depth = length(uEye.xyz - position) * uFogDensity * uEye.w;
    return exp(-depth * depth);
}

vec3 shade(vec3 color, vec3 position, vec3 normal, float unshadowed, float glow, vec4 rim)
{
    vec3 ambient = mix(uEquator, normal.y > 0.0 ? uSky : uGround, abs(normal.y));
    vec3 light = ambient + uLight * max(dot(normal, uTowardsLight), 0.0) * unshadowed;
    float edge = 1.0 - clamp(dot(normal, normalize(uEye.xyz - position * uEye.w)), 0.0, 0.999);
    return color * mix(light, vec3(1.0), glow) + rim.rgb * pow(edge, rim.w);
}
