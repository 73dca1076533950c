in vec3 at;
in float edge;                // metres to the wall
uniform sampler2D grain;      // three sizes of unevenness
uniform sampler2D lit;        // how much sunlight passes the stands, and how much light arrives from the masts
uniform vec3 lawn, soil;
uniform float band;           // width of the mower's stripes, in metres
out vec4 colour;

float px;                     // size of a pixel on the ground
float inside(float d) { return clamp(0.5 - d / px, 0.0, 1.0); }
float box(vec2 p, vec2 half_) { vec2 q = abs(p) - half_; return max(q.x, q.y); }
float frame(vec2 p, vec2 half_, float thick) { return abs(box(p, half_)) - thick; }
// A square wave of the given width that fades to its mean where a pixel covers several bands.
float bands(float x, float width) { float w = abs(fract(x / width / 2.0) - 0.5) * 4.0 - 1.0; return clamp(w * width / max(px * 1.5, 0.25), -1.0, 1.0) * clamp(width / px - 1.0, 0.0, 1.0); }

// PERF: each mowing pattern is a program of its own, and so is the outfield, where infield and plate are never visible. Without a
// graphics card, each pixel would pay for all of them.
const int mowing = MOWING;    // squares, bands, rings, rays, arcs

float mown(vec2 p, vec2 q)
{
    if (mowing == 0) return 0.5 * (bands(q.x, band) + bands(q.y, band));
    if (mowing == 1) return 0.8 * bands(p.x, band);
    if (mowing == 2) return 0.8 * bands(length(p - vec2(0.0, mound.x)), band);
    if (mowing == 3) return 0.8 * bands(atan(p.x, p.y + 8.0) * 75.0, band);
    return 0.55 * bands(length(p - vec2(0.0, 168.0)), band) + 0.4 * bands(length(p - vec2(26.0, 92.0)) - 22.0, 22.0) * step(length(p - vec2(26.0, 92.0)), 22.0);
}

void main()
{
    vec2 p = at.xz;
    px = max(length(dFdx(p)), length(dFdy(p)));
    vec3 fine = texture(grain, p * 0.55).rgb, wide = texture(grain, p * 0.037).rgb;
    vec2 q = vec2(p.x + p.y, p.y - p.x) * 0.70710678;   // along the first-base line, along the third-base line
#ifdef OUTFIELD
    const float blades = 1.0;
#else
    float blades = mix(1.0, 0.72 + 0.56 * texture(grain, p * 2.9).r, clamp(0.06 / px - 0.5, 0.0, 1.0));   // only where single blades could be seen
#endif
    float rough = (fine.g - 0.5) * 0.03;

#ifdef OUTFIELD
    float earth = edge - 4.6;
    float cut = mown(p, q);
#else
    // Bare earth: the infield without its grass square, the ring at home, the mound, the track along the wall.
    float corner = min(min(length(q - vec2(27.43, 0.0)), length(q - vec2(0.0, 27.43))), length(q - vec2(27.43)));
    float turf = max(box(q - 13.715, vec2(12.77)), 3.96 - corner);
    float earth = max(max(length(p - vec2(0.0, 18.44)) - 28.96, -turf), max(-q.x, -q.y) - 1.3);
    earth = min(earth, length(p) - 3.96);
    earth = min(earth, length(p - vec2(0.0, mound.x)) - mound.y - mound.z + 0.15);
    earth = min(earth, edge - 4.6);
    float cut = length(p - vec2(0.0, 18.44)) > 28.96 ? mown(p, q) : 0.8 * bands(mowing == 2 ? length(p - vec2(0.0, mound.x)) : p.x, 2.4);
#endif
    float bare = inside(earth + rough);
    vec3 grass = lawn * (1.0 + 0.17 * cut);
    grass *= (0.60 + 0.55 * fine.r + 0.32 * wide.g) * blades;
    grass = mix(grass, lawn * vec3(2.0, 1.08, 1.5), 0.13 * smoothstep(0.5, 0.8, wide.r));
    vec3 bared = soil * (0.80 + 0.17 * fine.g + 0.26 * wide.r) * (0.5 + 0.5 * blades);
#ifndef OUTFIELD
    bared *= 1.0 + 0.035 * bands(length(p - vec2(0.0, 18.44)), 1.3);   // the ground is levelled in rings
    bared *= 1.0 - 0.13 * smoothstep(0.35, 0.8, fine.b) * clamp(2.0 - length(p) * 0.6, 0.0, 1.0);   // scuffed round the plate
#endif
    bared = mix(bared, bared * 0.8, inside(abs(earth) - 0.12));
    vec3 albedo = mix(grass, bared, bare);

    // Chalk.
    float line = min(max(abs(q.y - 0.075) - 0.045, 1.75 - q.x), max(abs(q.x - 0.075) - 0.045, 1.75 - q.y));
    line = max(line, 0.3 - edge);
#ifndef OUTFIELD
    if (length(p) < 4.0)
    {
        vec2 m = vec2(abs(p.x), p.y);
        line = min(line, frame(m - vec2(0.976, 0.0), vec2(0.61, 0.914), 0.035));
        line = min(line, max(abs(m.x - 0.55) - 0.035, abs(p.y + 1.7) - 0.78));
    }
    line = min(line, max(abs(q.y + 0.91) - 0.035, abs(q.x - 20.6) - 6.85));   // the runner's lane
#endif
    albedo = mix(albedo, vec3(0.78, 0.77, 0.73), inside(line) * (0.62 + 0.38 * smoothstep(0.25, 0.5, fine.r)));
#ifndef OUTFIELD
    float plate = max(max(abs(p.x) - 0.216, p.y - 0.216), (abs(p.x) - p.y - 0.216) * 0.7071);
    albedo = mix(albedo, vec3(0.02), inside(plate - 0.025) * 0.6);
    albedo = mix(albedo, vec3(0.86), inside(plate));
#endif

    // Tufts of grass lean in different directions.
    vec3 n = vec3((fine.r - 0.5) * 0.35, 1.0, (fine.b - 0.5) * 0.35);
#ifndef OUTFIELD
    if (at.y > 0.005) n = normalize(n + vec3(p.x, 0.0, p.y - mound.x) * 0.05);
#endif
    vec2 reached = texture(lit, p / 280.0 + vec2(0.5, 0.34)).ra;
    float sun = mix(reached.x, reached.y, lamps);
    float far = length(eye - at);
    colour = vec4(toScreen(addHaze(albedo * (sunLight * max(dot(n, sunWay), 0.0) * sun + skyLight), far)), 1.0);
}
