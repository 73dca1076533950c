in vec3 at, facing;
in vec2 spot;
in vec2 look;
uniform sampler2D paint, shadows;
uniform vec4 sunView[4];     // place and depth in this person's shadow map
uniform vec4 tile;           // part of the shadow map; size 0 if the person is too far away for one
uniform float sunlit;        // share of the sun that passes the stands
uniform float mirror;
out vec4 colour;

#ifdef NEAR
in float skin;
uniform vec3 rimWay, rimLight;

// The fourth value of the paint is the height of the cloth. Folds turn the surface, and so they change its light.
vec3 folded(vec3 n, float h)
{
    vec2 u = dFdx(spot), v = dFdy(spot);
    // The slope is measured over several points of the picture, as the heights are too coarse for a single one.
    const float wide = 5.0;
    float x = (texture(paint, spot + u * wide).a - h) / wide, y = (texture(paint, spot + v * wide).a - h) / wide;
    vec3 px = dFdx(at), py = dFdy(at), a = cross(py, n), b = cross(n, px);
    float size = dot(px, a);
    return normalize(abs(size) * n - sign(size) * (x * a + y * b) * 0.05);
}

float lit(vec2 p, float z) { return clamp((texture(shadows, p).r - z) * 500.0 + 0.5, 0.0, 1.0); }
#endif

void main()
{
    vec3 n = normalize(facing), toEye = eye - at;
    float far = length(toEye);
    toEye /= far;
    vec4 painted = texture(paint, spot);
    vec3 albedo = fromPaint(painted.rgb);
    float open = look.x;
#ifdef NEAR
    vec3 smooth_ = n;
    n = folded(n, painted.a);
#endif
    float sun = max(dot(n, sunWay) * 1.12 - 0.12, 0.0) * sunlit;   // ends early: near the edge of the light, flat triangles would shade each other
    if (sun > 0.0 && tile.z > 0.0)
    {
#ifdef NEAR
        vec4 p = vec4(at + smooth_ * 0.02, 1.0);
#else
        vec4 p = vec4(at + n * 0.012, 1.0);
#endif
        vec3 q = vec3(dot(sunView[0], p), dot(sunView[1], p), dot(sunView[2], p)) * 0.5 + 0.5;
        vec2 spot_ = tile.xy + q.xy * tile.zw, r = tile.zw * 0.0035;
        float z = q.z - 0.0015;
#ifdef NEAR
        // Close to the camera, the end of a shadow is visible, so it has to be soft.
        sun *= (lit(spot_ + r * vec2(0.4, 0.15), z) + lit(spot_ + r * vec2(-0.15, 0.4), z) + lit(spot_ + r * vec2(-0.4, -0.15), z) + lit(spot_ + r * vec2(0.15, -0.4), z)
            + lit(spot_ + r * vec2(1.0, 0.7), z) + lit(spot_ + r * vec2(-0.7, 1.0), z) + lit(spot_ + r * vec2(-1.0, -0.7), z) + lit(spot_ + r * vec2(0.7, -1.0), z)) / 8.0;
#else
        sun *= 0.25 * (step(z, texture(shadows, spot_ + r * vec2(1.0, 0.4)).r) + step(z, texture(shadows, spot_ + r * vec2(-1.0, -0.4)).r)
            + step(z, texture(shadows, spot_ + r * vec2(-0.4, 1.0)).r) + step(z, texture(shadows, spot_ + r * vec2(0.4, -1.0)).r));
#endif
    }
    float edge = 1.0 - max(dot(n, toEye), 0.0);
#ifdef NEAR
    // As in the drawn portraits: even light, and one soft step into the shade, which is warm on skin.
    sun = mix(sun, 0.85 * smoothstep(0.05, 0.45, sun), 0.65);
    albedo = mix(albedo, albedo * mix(vec3(1.0, 0.84, 0.76), vec3(1.0), min(sun * 1.6, 1.0)), skin);
    // Even in the shade of the stands one side is brighter.
    vec3 light = sunLight * sun + fromSky(n) * mix(open, 1.0, 0.25) * (0.8 + 0.6 * max(dot(n, sunWay), 0.0));
    float rim = smoothstep(0.4, 0.8, 1.0 - max(dot(smooth_, toEye), 0.0)) * max(dot(n, rimWay) + 0.15, 0.0);
    light += rimLight * rim * open;
#else
    vec3 light = sunLight * sun + fromSky(n) * open;
    // Surfaces that face the camera never get too dark.
    light += skyLight * (1.0 - edge) * (1.0 - min(sun, 1.0)) * 0.35 * open;
#endif
    // A little light around the outline, as on cloth and skin in front of a bright background.
    light += skyLight * edge * edge * edge * 0.5 * open;
    vec3 c = albedo * light;
    // Helmets and leather reflect the lamps and the sky.
    vec3 h = normalize(sunWay + toEye);
    c += look.y * mirror * (sunLight * step(0.001, sun) * pow(max(dot(n, h), 0.0), 90.0) * 0.9 + mix(groundLight, skyLight, smoothstep(-0.1, 0.4, reflect(-toEye, n).y)) * (0.06 + 0.6 * edge * edge * edge * edge));
    colour = vec4(toScreen(addHaze(c, far)), 1.0);
}
