uniform sampler2D uTexture;

in vec2 vUv;
in vec4 vColor;

out vec4 oColor;

void main()
{
    oColor = texture(uTexture, vUv) * vColor;
#ifdef GRAY
    oColor.rgb = vec3(dot(oColor.rgb, vec3(0.299, 0.587, 0.114)));
#endif
}
