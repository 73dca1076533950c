in vec3 at;
in vec2 place, kind;
uniform sampler2D people;     // 16 sitting, 16 cheering; opacity 0 marks the seat, 1 the shirt
uniform float time, cheer;    // cheer: share of people on their feet
uniform vec3 homeShirt, seatColour, lawn;
out vec4 colour;

const float tall = 0.49;      // metres from a lap to the top of the picture
const float most = 6.0;       // most people to test in a line, where the camera looks along the rows

float hash(vec2 p) { p = fract(p * vec2(0.1031, 0.1030)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x); }

// Above 0 on the stairs between the blocks, which take two seats.
float stairs(float seat) { return abs(mod(seat, 24.0) - 12.0) - 11.0; }

void main()
{
    float open = kind.x, bank = kind.y;
    vec3 way = at - eye, ax = dFdx(at), ay = dFdy(at);
    vec2 dx = dFdx(place), dy = dFdy(place);
    float far = length(way), pixel = length(cross(ax, way)) / far;
    // The steps to the next seat and to the next row.
    float turn = dx.x * dy.y - dx.y * dy.x;
    vec3 seat = (ax * dy.y - ay * dx.y) / turn, row = (ay * dx.x - ax * dy.x) / turn;
    float wide = length(seat), man = min(wide, 0.64);    // in the back rows of a bend, seats are wider than people

    vec3 grass = lawn * (0.95 + 0.3 * hash(floor(place * 3.0)));
    vec3 ground = mix(seatColour * seatColour * 0.3, vec3(0.30, 0.30, 0.31) * (fract(place.y) < 0.25 ? 0.6 : 1.0), clamp(stairs(place.x) / max(pixel / wide, 0.02), 0.0, 1.0));
    ground = mix(ground, grass, bank);
    // Far away, a pixel covers several people. They are replaced by their mean colour, block by block, as
    // the stands would flicker otherwise.
    float block = hash(floor(place / vec2(7.0, 3.0)) + 9.0), pair = hash(floor(place / 2.0) + 3.0), blur = smoothstep(0.08, 0.28, pixel);
    vec3 many = (vec3(0.165, 0.135, 0.118) + seatColour * seatColour * 0.1 + homeShirt * homeShirt * 0.21 * block) * (0.55 + 1.35 * pair * pair);
    many = mix(many, grass, 0.62 * bank);

    // People sit upright on the slope and face the camera. How far the line of sight passes beside and above somebody's lap
    // follows from the seats and rows between him and the point where the line meets the slope.
    vec2 ahead = normalize(way.xz), side = vec2(ahead.y, -ahead.x);
    vec2 aside = -vec2(dot(seat.xz, side), dot(row.xz, side)), up = vec2(dot(seat.xz, ahead), dot(row.xz, ahead)) * way.y / length(way.xz) - vec2(seat.y, row.y);
    // The loop begins where the line is as high as a head, which is nearest to the camera. It follows the line, seat by seat or
    // row by row, to the point on the slope.
    vec2 back = vec2(aside.y, -aside.x);
    bool along = abs(back.x) > abs(back.y);
    back *= sign(dot(up, back)) / max(abs(back.x), abs(back.y));
    vec2 from = along ? place : place.yx, by = along ? back : back.yx;
    float last = -fract((from.x - 0.5) * by.x), left = 1.0;
    vec3 one = vec3(0.0);
    for (float s = last + min(floor(tall / dot(up, back) - last), most); s > last - 0.5 && left > 0.02 && blur < 1.0; s -= 1.0)
    {
        vec2 middle = vec2(from.x + s * by.x, floor(from.y + s * by.y) + 0.5);
        if (!along) middle = middle.yx;
        vec2 cell = floor(middle), off = middle - place;
        float across = dot(aside, off), low = 1.0 - dot(up, off) / tall;
        if (abs(across) > 0.5 * wide || abs(low - 0.6) > 0.6 || cell.y < 0.0) continue;
        // On a grass bank, people sit here and there, with free grass between them.
        if (bank > 0.5 ? hash(cell + 29.0) > 0.42 : stairs(middle.x) > 0.0) continue;
        float who = hash(cell), mood = hash(cell + 17.0), stands = step(1.0 - cheer, mood);
        float bob = stands * 0.10 * abs(sin(time * (5.0 + 3.0 * who) + who * 40.0)) + 0.02 * sin(time * 0.9 + mood * 30.0);
        vec2 spot = vec2((floor(who * 16.0) + clamp(across / man + 0.5, 0.02, 0.98)) / 16.0, (stands + clamp(low + bob, 0.02, 0.98)) / 2.0);
        vec4 p = textureGrad(people, spot, vec2(pixel / man / 16.0, 0.0), vec2(0.0, pixel / tall / 2.0));
        float chair = clamp(1.0 - p.a * 2.0, 0.0, 1.0), cloth = clamp(p.a * 2.0 - 1.0, 0.0, 1.0);
        // A chair hides the person behind it, but not the one beside it.
        float free = max((0.43 - low) * tall, abs(across) - 0.5 * abs(aside.x)) / pixel + 0.5;
        float covers = left * (1.0 - chair * clamp(max(free, bank), 0.0, 1.0)), pick = hash(cell + 5.0);
        vec3 shirt = pick < 0.34 ? homeShirt : pick < 0.50 ? vec3(0.92, 0.92, 0.90) * (0.7 + 0.3 * who) : pick < 0.58 ? vec3(0.72, 0.16, 0.15)
            : mix(vec3(0.35 + 0.5 * mood), vec3(hash(cell + 1.0), hash(cell + 2.0), hash(cell + 3.0)), 0.45);
        one += covers * fromPaint(p.rgb * mix(mix(vec3(1.0), seatColour * 2.7, chair), shirt, cloth)) * (1.0 - 0.7 * smoothstep(0.95, 1.15, low));
        left -= covers;
    }
    vec3 light = (skyLight * open + sunLight * open * open * 0.5 + lamps * open * vec3(0.45, 0.45, 0.41)) * 0.72;
    colour = vec4(toScreen(addHaze(mix(one + left * ground, many, blur) * light, far)), 1.0);
}
