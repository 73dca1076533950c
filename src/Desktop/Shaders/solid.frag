in vec3 at, facing;
in vec2 spot;
in vec4 paintTint;
uniform sampler2D signs, grain;
uniform float time, mirror;
uniform vec3 horizon, zenith, glow;   // glow: what the surface shines by itself
uniform vec3 run;     // how far the ribbon of light has moved, and its place in the picture of all signs
out vec4 colour;

float hash(vec2 p) { p = fract(p * vec2(0.1031, 0.1030)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x); }

void main()
{
    vec2 place = spot;
    if (KIND == 1 && spot.y >= run.y && spot.y <= run.z) place.x += run.x;
    vec3 n = normalize(facing), albedo = fromPaint(texture(signs, place).rgb * paintTint.rgb);
    // At night, the light comes from the masts, and the land behind the ballpark is dark.
    float reach = mix(1.0, clamp(1.9 - length(at.xz - vec2(0.0, 45.0)) / 100.0, 0.0, 1.0), lamps);
    vec3 light = sunLight * max(dot(n, sunWay), 0.0) * reach + fromSky(n) * (0.3 + 0.7 * reach), shine = vec3(0.0);
    // PERF: each surface is a program of its own. Without a graphics card, a pixel pays for both branches of a condition.
    const int kind = KIND;
    float shining = 0.0;   // share of the light that the surface gives off itself; the opacity passes it on to the bloom
    float far = length(eye - at), along = dot(at.xz, vec2(-n.z, n.x));
    if (kind == 1)
    {
        light = 0.75 + glow;
        shining = glow.g;
    }
    else if (kind == 2)
    {
        // Rows of bricks. From far away, only their different shades are visible.
        vec2 q = vec2(along / 0.62, at.y / 0.24), wide = fwidth(q);
        q.x += 0.5 * mod(floor(q.y), 2.0);
        vec2 gap = smoothstep(vec2(0.03, 0.07), vec2(0.07, 0.14) + wide, fract(q));
        float clear = clamp(1.2 - wide.y * 1.6, 0.0, 1.0);
        albedo *= mix(1.0, (0.75 + 0.5 * hash(floor(q))) * mix(1.35, 1.0, gap.x * gap.y), clear) * (0.8 + 0.4 * texture(grain, vec2(along, at.y) * 0.03).g);
    }
    else if (kind == 3 && abs(n.y) < 0.5)
    {
        vec2 q = vec2(along / 3.2, at.y / 3.4), f = abs(fract(q) - 0.5);
        float pane = smoothstep(0.34, 0.30, f.x) * smoothstep(0.32, 0.28, f.y) * step(0.9, at.y);
        albedo = mix(albedo, horizon * 0.25, pane);
        shining = pane * step(0.45, hash(floor(q) + floor(paintTint.r * 40.0)));
        shine = glow * shining;
        shining *= glow.g;
    }
    else if (kind == 4)
    {
        // Small waves reflect the sky, and here and there the sun.
        vec2 w = texture(grain, at.xz * 0.021 + time * 0.006).gb + texture(grain, at.xz * 0.057 - time * 0.009).bg - 1.0;
        vec3 toEye = (eye - at) / far;
        n = normalize(vec3(w.x * 0.16, 1.0, w.y * 0.16));
        float steep = pow(1.0 - max(dot(n, toEye), 0.0), 3.0);
        albedo *= 0.8 + 0.5 * w.x;
        shine = mirror * mix(zenith, horizon, 0.22 + 0.35 * w.x) * (0.15 + 0.5 * steep) + sunLight * pow(max(dot(reflect(-toEye, n), sunWay), 0.0), 60.0) * 0.5;
    }
    else if (kind == 5) albedo *= 0.82 + 0.36 * texture(grain, (at.xz + vec2(0.0, at.y)) * (far > 250.0 ? 0.006 : 0.03)).g;
    else if (kind == 6)
    {
        light = (0.55 + glow) * (0.55 + 0.45 * max(dot(n, (eye - at) / far), 0.0)) * (0.72 + 0.5 * smoothstep(0.25, 0.6, texture(grain, n.xy * 0.23 + 0.31).g));
        shining = glow.g;
    }
    colour = vec4(toScreen(addHaze(albedo * light + shine, far)), 1.0 - min(shining, 1.0));
}
