using System.Numerics;

namespace Ballclub.Platform.World;

/// <summary>A picture that the window draws itself in every frame, such as players in a screen. Headless it stays empty.</summary>
public sealed class CameraView
{
    /// <summary>The texture's number on the graphics card; 0 while there is none.</summary>
    public uint Handle { get; set; }

    /// <summary>The requested size in pixels: that of its area on the screen.</summary>
    public Vector2 Size { get; internal set; }
}
