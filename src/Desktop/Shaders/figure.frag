in vec3 at, facing;
in vec2 spot;
in vec2 look;
uniform sampler2D paint, shadows;
uniform vec4 sunView[4];     // this person's shadow picture: place in it and depth
uniform vec4 tile;           // size 0: too far for a picture
uniform float sunlit;        // share of the sun that passes the stands
out vec4 colour;

void main()
{
    vec3 n = normalize(facing), toEye = eye - at;
    float far = length(toEye);
    toEye /= far;
    vec3 albedo = fromPaint(texture(paint, spot).rgb);
    float open = look.x;
    float sun = max(dot(n, sunWay) * 1.12 - 0.12, 0.0) * sunlit;   // ends early: near the edge of light flat triangles shade each other
    if (sun > 0.0 && tile.z > 0.0)
    {
        vec4 p = vec4(at + n * 0.012, 1.0);
        vec3 q = vec3(dot(sunView[0], p), dot(sunView[1], p), dot(sunView[2], p)) * 0.5 + 0.5;
        vec2 spot_ = tile.xy + q.xy * tile.zw, r = tile.zw * 0.0035;
        float z = q.z - 0.0015;
        sun *= 0.25 * (step(z, texture(shadows, spot_ + r * vec2(1.0, 0.4)).r) + step(z, texture(shadows, spot_ + r * vec2(-1.0, -0.4)).r)
            + step(z, texture(shadows, spot_ + r * vec2(-0.4, 1.0)).r) + step(z, texture(shadows, spot_ + r * vec2(0.4, -1.0)).r));
    }
    vec3 light = sunLight * sun + fromSky(n) * open;
    // A little light wraps round the outline, as on cloth and skin against a bright ground.
    float edge = 1.0 - max(dot(n, toEye), 0.0);
    light += skyLight * edge * edge * edge * 0.5 * open;
    vec3 c = albedo * light;
    // Helmets and leather mirror the lamp and the sky.
    vec3 h = normalize(sunWay + toEye);
    c += look.y * (sunLight * step(0.001, sun) * pow(max(dot(n, h), 0.0), 90.0) * 0.9 + mix(groundLight, skyLight, smoothstep(-0.1, 0.4, reflect(-toEye, n).y)) * (0.06 + 0.6 * edge * edge * edge * edge));
    colour = vec4(toScreen(addHaze(c, far)), 1.0);
}
