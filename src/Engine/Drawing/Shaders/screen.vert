uniform float uTopRowFirst;

out vec2 vUv;

// One triangle that covers the whole target.
void main()
{
    vec2 corner = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    vUv = vec2(corner.x, mix(corner.y, 1.0 - corner.y, uTopRowFirst));
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
}
