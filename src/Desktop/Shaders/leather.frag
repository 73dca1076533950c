in vec3 local, normal, at;
out vec4 colour;

void main()
{
    // The seam of a ball is where x² - y² = k z on it.
    vec3 p = normalize(local), n = normalize(normal);
    float f = p.x * p.x - p.y * p.y - 0.72 * p.z;
    vec3 slope = vec3(2.0 * p.x, -2.0 * p.y, -0.72);
    slope -= p * dot(slope, p);
    float seam = abs(f) / max(length(slope), 0.05);
    float stitch = step(0.35, fract(atan(p.y, p.x) * 7.0 + sign(f) * seam * 3.0));
    vec3 paint = mix(vec3(0.80, 0.72, 0.60), vec3(0.95, 0.92, 0.86), smoothstep(0.0, 0.03, seam));
    paint = mix(paint, vec3(0.78, 0.16, 0.12), stitch * smoothstep(0.115, 0.095, seam) * smoothstep(0.015, 0.03, seam));
    vec3 light = sunLight * max(dot(n, sunWay), 0.0) + fromSky(n);
    colour = vec4(toScreen(addHaze(fromPaint(paint) * light * 0.6, length(at - eye))), 1.0);
}
