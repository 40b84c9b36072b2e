// The shade of the clouds over the whole map, and with RAIN_ON the rain, its gloom and its lightning.
uniform vec2 ScreenSize;
uniform vec4 _MaskSlide, _TimeSlide, _Covering, _CloudsColor, _Rain;
uniform float _CloudAlpha, _CloudContrast, _RainFill, _Multiplier, _Time;
uniform float _ScreenSpaceXscale, _ScreenSpaceYscale, _VignetteMin, _VignetteMax, _VignettePow;

const float FullRain = 7.0;
const float FullFlash = 8.0;

vec4 Over(vec4 below, vec3 color, float alpha) {
    return mix(below, vec4(color, 1.0), alpha);
}

float Hash(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5);
}

// Slanted columns of cells slide down the screen, and some of the cells hold a drop.
float Drops(vec2 point, float columns, float speed, float share) {
    point.x += point.y * (0.18 + _MaskSlide.z);
    float column = floor(point.x * columns);
    float along = point.y * columns * 0.06 + _Time * speed + Hash(vec2(column, 0.0)) * 9.0;
    float across = abs(fract(point.x * columns) - 0.5) * ScreenSize.y / columns;
    float falls = step(Hash(vec2(column, mod(floor(along), 97.0))), share);
    return falls * clamp(1.1 - across, 0.0, 1.0) * sin(min(fract(along) * 1.5, 1.0) * 3.14159);
}

void main() {
    float noise = texture(MainTexture, Uv + _MaskSlide.xy).r * 0.7 + texture(MainTexture, Uv * 2.0 + _TimeSlide.xy).r * 0.3;
    float cloud = clamp((noise + _Covering.x - 1.0) * _CloudContrast, 0.0, 1.0);
    Result = Over(vec4(0.0), _CloudsColor.rgb, cloud * _CloudAlpha * _CloudsColor.a);

#ifdef RAIN_ON
    float rain = clamp(_Rain.x / FullRain, 0.0, 1.0);
    vec2 fromMiddle = (gl_FragCoord.xy / ScreenSize * 2.0 - 1.0) * vec2(_ScreenSpaceXscale, _ScreenSpaceYscale);
    float gloom = mix(_VignetteMin, _VignetteMax, pow(length(fromMiddle) * 0.707, _VignettePow));
    Result = Over(Result, _CloudsColor.rgb, min(rain * 2.0, 1.0) * (gloom + 0.1 * cloud));

    vec2 point = gl_FragCoord.xy / ScreenSize.y;
    float share = rain * clamp(_RainFill, 0.4, 1.0);
    Result = Over(Result, vec3(0.9, 0.96, 1.0), 0.4 * Drops(point, 60.0, 6.0, share * 0.35));
    Result = Over(Result, vec3(0.9, 0.96, 1.0), 0.22 * Drops(point, 110.0, 7.0, share * 0.6));
    Result = Over(Result, vec3(1.0), 0.5 * smoothstep(2.0, FullFlash, _Multiplier) * (0.5 + 0.5 * cloud));
#endif
}
