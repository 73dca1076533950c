in vec3 at;
in vec2 place, kind;
in vec2 sight;                // which way one looks at it: to the side along the seats, and towards the stand
uniform sampler2D people;     // 16 sitting, 16 cheering; opacity 0 marks the seat, 1 the shirt
uniform float time, cheer;    // cheer: share of people on their feet
uniform vec3 homeShirt, seatColour, lawn;
out vec4 colour;

float hash(vec2 p) { p = fract(p * vec2(0.1031, 0.1030)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x); }

void main()
{
    float open = kind.x, bank = kind.y;
    // The rows lie on a slope, and people stand up from it: seen from the side, their heads are not where the slope's are.
    // Along the rows each hides the next one but for his head.
    bool along = abs(sight.x) > sight.y * 1.3;
    vec2 aside = vec2(1.0, sign(sight.x) / 1.6), stand = along ? place.yx * aside : place;
    stand.x -= fract(stand.y) * (along ? sight.y / abs(sight.x) / ROW : sight.x / sight.y * ROW);
    vec2 cell = floor(stand), in_ = fract(stand);
    // The steeper one looks down, the more of the slope lies between two heads, and the less of it a man covers.
    float steep = (eye.y - at.y) / length(eye.xz - at.xz), low = (1.0 - in_.y) * (along ? clamp(1.14 * steep, 0.45, 1.7) : clamp(0.58 + 1.38 * steep, 1.0, 2.2));
    float who = hash(cell), mood = hash(cell + 17.0);
    float up = step(1.0 - cheer, mood);
    float bob = up * 0.10 * abs(sin(time * (5.0 + 3.0 * who) + who * 40.0)) + 0.02 * sin(time * 0.9 + mood * 30.0);
    vec2 spot = vec2((floor(who * 16.0) + clamp(in_.x, 0.02, 0.98)) / 16.0, (up + clamp(low + bob, 0.02, 0.98)) / 2.0);
    vec2 dx = dFdx(place), dy = dFdy(place);
    float seats = abs(dx.x) + abs(dy.x);
    if (along)
    {
        dx = dx.yx * aside;
        dy = dy.yx * aside;
    }
    vec4 p = textureGrad(people, spot, dx / vec2(16.0, -2.0), dy / vec2(16.0, -2.0));
    float pick = hash(cell + 5.0);
    vec3 shirt = pick < 0.34 ? homeShirt : pick < 0.50 ? vec3(0.92, 0.92, 0.90) * (0.7 + 0.3 * who) : pick < 0.58 ? vec3(0.72, 0.16, 0.15)
        : mix(vec3(0.35 + 0.5 * mood), vec3(hash(cell + 1.0), hash(cell + 2.0), hash(cell + 3.0)), 0.45);
    float seat = clamp(1.0 - p.a * 2.0, 0.0, 1.0), cloth = clamp(p.a * 2.0 - 1.0, 0.0, 1.0);
    vec3 one = fromPaint(p.rgb * mix(mix(vec3(1.0), seatColour, seat), shirt, cloth)) * (1.0 - 0.6 * smoothstep(1.0, 1.25, low));
    // Far away a pixel covers several people: go over to their mean, block by block, or the stands would flicker.
    float block = hash(floor(cell / vec2(7.0, 3.0)) + 9.0), pair = hash(floor(cell / 2.0) + 3.0);
    vec3 many = mix(vec3(0.07, 0.062, 0.07) + seatColour * seatColour * 0.45, homeShirt * homeShirt * 0.42 + 0.05, 0.55 * block) * (0.35 + 0.85 * pair * pair);
    if (bank > 0.5)
    {
        // People sit here and there, with free grass between them.
        vec3 grass = lawn * (0.95 + 0.3 * hash(floor(place * 3.0)));
        float free = step(0.42, hash(cell + 29.0));
        one = mix(one, grass, max(free, seat));
        many = mix(many, grass, 0.62);
    }
    float size = max(length(dx), length(dy));
    vec3 albedo = mix(one, many, smoothstep(0.22, 0.75, size));
    // Stairs between the blocks.
    float stairs = abs(mod(place.x, 24.0) - 12.0) - 11.0;
    albedo = mix(albedo, vec3(0.30, 0.30, 0.31) * (in_.y < 0.25 && !along ? 0.6 : 1.0), clamp(stairs / max(seats, 0.02), 0.0, 1.0) * (1.0 - bank));
    vec3 light = (skyLight * open + sunLight * open * open * 0.5 + lamps * open * vec3(0.45, 0.45, 0.41)) * 0.72;
    colour = vec4(toScreen(addHaze(albedo * light, length(eye - at))), 1.0);
}
