/*
 * Paints the yard from back to front: sky, ground, shadows, then balls. Look sets up the camera,
 * the mirrored world and the depth state, and everything after it relies on these until the end of
 * Paint undoes the mirroring, culling and depth test. Ground and shadows go through the library's
 * batch, while balls are meshes that are drawn at once, so the batch has to be flushed between
 * them.
 */
using System.Numerics;
using Raylib_cs;

namespace Ballclub.Desktop.Demo;

/// <summary>Draws the yard at dusk: mown grass, soft shadows and stitched balls.</summary>
sealed class YardPainter(Yard yard) : IPainter
{
    const float Near = 0.1f, FieldOfView = 42;
    static readonly Vector3 eye = new(0, 5.5f, -15.5f), aim = new(0, 1.9f, 0);

    /// <summary>
    /// The mesh is a unit sphere around the origin, so a position is also its normal. The model
    /// matrix scales it by the radius, which is why the pixel code normalises it again.
    /// </summary>
    const string VertexCode = """
        #version 330
        in vec3 vertexPosition;
        uniform mat4 mvp;
        uniform mat4 matModel;
        out vec3 local;
        out vec3 normal;
        void main()
        {
            local = vertexPosition;
            normal = mat3(matModel) * vertexPosition;
            gl_Position = mvp * vec4(vertexPosition, 1.0);
        }
        """;

    // Normals are already mirrored here, so the lamps stand at +z, on the side of the eye. The seam of a ball is where x² - y² = k z on it.
    const string PixelCode = """
        #version 330
        in vec3 local;
        in vec3 normal;
        out vec4 colour;
        void main()
        {
            vec3 p = normalize(local), n = normalize(normal);
            float f = p.x * p.x - p.y * p.y - 0.72 * p.z;
            vec3 slope = vec3(2.0 * p.x, -2.0 * p.y, -0.72);
            slope -= p * dot(slope, p);
            float seam = abs(f) / max(length(slope), 0.05);
            float stitch = step(0.35, fract(atan(p.y, p.x) * 7.0 + sign(f) * seam * 3.0));
            vec3 leather = mix(vec3(0.86, 0.79, 0.68), vec3(1.0, 0.98, 0.93), smoothstep(0.0, 0.03, seam));
            leather = mix(leather, vec3(0.80, 0.20, 0.14), stitch * smoothstep(0.115, 0.095, seam) * smoothstep(0.015, 0.03, seam));
            float lamp = max(dot(n, normalize(vec3(-0.5, 0.8, 0.55))), 0.0);
            vec3 light = vec3(0.34, 0.40, 0.52) + vec3(0.12, 0.20, 0.14) * max(-n.y, 0.0) + vec3(0.80, 0.68, 0.52) * lamp;
            colour = vec4(leather * light, 1.0);
        }
        """;

    readonly Mesh ball = Raylib.GenMeshSphere(1, 20, 28);
    readonly Material leather = Leather();

    static Material Leather()
    {
        var material = Raylib.LoadMaterialDefault();
        material.Shader = Raylib.LoadShaderFromMemory(VertexCode, PixelCode);
        return material;
    }

    public void Paint(in Picture picture)
    {
        Raylib.DrawRectangleGradientV(0, 0, picture.Width, picture.Height / 2, new Color(38, 44, 84, 255), new Color(235, 142, 92, 255));
        // The sky is still waiting in the batch, which is drawn with the matrices of the moment it
        // is flushed. It must go out before Look replaces them.
        Rlgl.DrawRenderBatchActive();
        Look(picture.Aspect);
        Ground();
        foreach (var one in yard.Balls) Shadow(one);
        // Sends ground and shadows while depth writing is still off. They all lie at height 0, so
        // their order decides what is on top, and they leave no depth that could hide a ball.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthMask();
        foreach (var one in yard.Balls)
        {
            var place = Matrix4x4.CreateScale(one.Radius) * one.Object.ToWorldMatrix;
            // The product has its translation in the last row, but DrawMesh expects it in the last
            // column.
            Raylib.DrawMesh(ball, leather, Matrix4x4.Transpose(place));
        }
        // Belongs to the PushMatrix in Look and removes the mirroring.
        Rlgl.PopMatrix();
        Rlgl.SetCullFace(1);
        Rlgl.DisableDepthTest();
    }

    // The world is left-handed: it is mirrored here, once, and with it the side of a triangle that is culled.
    static void Look(float aspect)
    {
        // Dividing by 360 halves the angle and turns it into radians: 42° gives tan 21°, so top is
        // about 0.038.
        float top = Near * MathF.Tan(FieldOfView * MathF.PI / 360);
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.LoadIdentity();
        Rlgl.Frustum(-top * aspect, top * aspect, -top, top, Near, 100);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.LoadIdentity();
        var mirror = new Vector3(1, 1, -1);
        // Eye and aim are mirrored like the world, as CreateLookAt is right-handed. The matrix
        // needs no transposing here, since its layout in memory is the one that MultMatrixf reads.
        var view = Matrix4x4.CreateLookAt(eye * mirror, aim * mirror, Vector3.UnitY);
        unsafe { Rlgl.MultMatrixf((float*)&view); }
        Rlgl.PushMatrix();
        Rlgl.Scalef(1, 1, -1);
        Rlgl.SetCullFace(0);
        Rlgl.EnableDepthTest();
        Rlgl.DisableDepthMask();
    }

    static void Ground()
    {
        const int stripes = 12;
        const float width = 2 * Yard.HalfWidth / stripes;
        Rlgl.Begin(DrawMode.Quads);
        Quad(-60, -30, 60, 60, new Color(24, 62, 50, 255));
        for (int i = 0; i < stripes; i++)
        {
            // Each stripe is 1.5 wide, so the first runs from -9 to -7.5.
            float x = -Yard.HalfWidth + i * width;
            Quad(x, -Yard.HalfDepth, x + width, Yard.HalfDepth, i % 2 == 0 ? new Color(52, 112, 72, 255) : new Color(44, 98, 64, 255));
        }
        Rlgl.End();

        // Needs x1 < x2 and z1 < z2. With one pair swapped, the corners would run the other way
        // round and the quad would be culled.
        static void Quad(float x1, float z1, float x2, float z2, Color colour)
        {
            Rlgl.Color4ub(colour.R, colour.G, colour.B, colour.A);
            Rlgl.Vertex3f(x1, 0, z1);
            Rlgl.Vertex3f(x1, 0, z2);
            Rlgl.Vertex3f(x2, 0, z2);
            Rlgl.Vertex3f(x2, 0, z1);
        }
    }

    static void Shadow(Ball ball)
    {
        const int corners = 20;
        var middle = ball.Object.Position;
        // A higher ball has a larger, fainter shadow: on the grass it is 1.1 radii wide with
        // opacity 150, at height 2 it is 1.6 radii with 44. The shift below follows the lamp's
        // direction in the pixel code, so both must change together.
        float height = middle.Y - ball.Radius, size = ball.Radius * (1.1f + height * 0.25f);
        byte dark = (byte)(150 / (1 + height * 1.2f));
        // The lamps stand at the left, in front.
        middle += new Vector3(0.5f, 0, 0.55f) / 0.8f * middle.Y;
        Rlgl.Begin(DrawMode.Triangles);
        for (int i = 0; i < corners; i++)
        {
            Corner(0, 0, dark);
            Corner(i, size, 0);
            Corner(i + 1, size, 0);
        }
        Rlgl.End();

        void Corner(int at, float reach, byte opacity)
        {
            // The minus sign makes the corners run in the direction that survives the culling.
            // Corner 20 falls on corner 0 and closes the circle.
            var (sin, cos) = MathF.SinCos(-at * MathF.Tau / corners);
            Rlgl.Color4ub(7, 24, 20, opacity);
            Rlgl.Vertex3f(middle.X + cos * reach, 0, middle.Z + sin * reach);
        }
    }
}
