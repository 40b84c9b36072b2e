// Two layers of ripples that drift across each other. Each moves by whole repeats, so that the loop has no seam.
uniform float _OffsetProgress;

void main() {
    vec4 near = texture(MainTexture, Uv + vec2(2.0, 1.0) * _OffsetProgress);
    vec4 far = texture(MainTexture, Uv * 0.6 + vec2(-1.0, 1.0) * _OffsetProgress);
    Result = mix(near, far, 0.4) * Tint;
    Result.rgb = mix(Result.rgb, vec3(dot(Result.rgb, vec3(0.299, 0.587, 0.114))), Effect.a);
}
