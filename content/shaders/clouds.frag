// The shade of the clouds over the whole map, and with RAIN_ON the gloom of a shower and its lightning.
uniform vec2 ScreenSize;
uniform vec4 _MaskSlide, _TimeSlide, _Covering, _CloudsColor, _Rain;
uniform float _CloudAlpha, _CloudContrast, _Multiplier;
uniform float _ScreenSpaceXscale, _ScreenSpaceYscale, _VignetteMin, _VignetteMax, _VignettePow;

const float FullRain = 7.0;
const float FullFlash = 8.0;

// It is always magnified, so there is no need to search for the right mipmap.
float Noise(vec2 point) {
    return textureLod(MainTexture, point, 0.0).r;
}

void main() {
    float noise = Noise(Uv + _MaskSlide.xy) * 0.7 + Noise(Uv * 2.0 + _TimeSlide.xy) * 0.3;
    float cloud = clamp((noise + _Covering.x - 1.0) * _CloudContrast, 0.0, 1.0);
    float shade = cloud * _CloudAlpha * _CloudsColor.a;

#ifdef RAIN_ON
    vec2 fromMiddle = (gl_FragCoord.xy / ScreenSize * 2.0 - 1.0) * vec2(_ScreenSpaceXscale, _ScreenSpaceYscale);
    float gloom = mix(_VignetteMin, _VignetteMax, pow(length(fromMiddle) * 0.707, _VignettePow)) + 0.1 * cloud;
    shade = mix(shade, 1.0, gloom * clamp(_Rain.x * 2.0 / FullRain, 0.0, 1.0));
#endif
    Result = vec4(_CloudsColor.rgb, 1.0) * shade;

#ifdef RAIN_ON
    float flash = smoothstep(2.0, FullFlash, _Multiplier) * (0.25 + 0.25 * cloud);
    Result = mix(Result, vec4(1.0), flash);
#endif
}
