using System.Numerics;

namespace Ballclub.Platform.World;

/// <summary>
/// Calculates the position of an object when it is read. So a person's sixty bones cost nothing as long as no code needs them.
/// </summary>
public interface IPlaceSource
{
    void Place(SceneObject o);
    /// <summary>Called when code has moved the object itself.</summary>
    void Moved(SceneObject o);
}

// Where an object is. World positions are calculated when they are read; a change only marks the object and everything
// below it as outdated.
public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One, position, scale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity, rotation = Quaternion.Identity;
    bool stale = true;
    IPlaceSource? placeSource;

    /// <summary>Calculates the position of this object; null if it simply stays where it is put.</summary>
    public IPlaceSource? PlaceSource
    {
        get => placeSource;
        set
        {
            placeSource = value;
            PlaceChanged();
        }
    }

    /// <summary>On a screen: from the parent's pivot to this one's, as the layout has it.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            if (placeSource != null) Settle();
            return Rect == null ? localPosition : new Vector3(Rect.Place, localPosition.Z);
        }
        set
        {
            if (LocalPosition == value) return;
            localPosition = value;
            if (Rect != null) Rect.Place = new Vector2(value.X, value.Y);
            placeSource?.Moved(this);
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get
        {
            if (placeSource != null) Settle();
            return localRotation;
        }
        set
        {
            localRotation = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Moved();
        }
    }

    public Vector3 LocalEuler
    {
        get => Turn.ToEuler(LocalRotation);
        set => LocalRotation = Turn.FromEuler(value);
    }

    public Vector3 Position
    {
        get { Settle(); return position; }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Settle(); return rotation; }
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    public Vector3 Euler
    {
        get => Turn.ToEuler(Rotation);
        set => Rotation = Turn.FromEuler(value);
    }

    public Vector3 Scale
    {
        get { Settle(); return scale; }
    }

    public Vector3 Ahead => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>Converts a point from this object's own space to the world.</summary>
    public Vector3 ToWorld(Vector3 local)
    {
        Settle();
        return position + Vector3.Transform(local * scale, rotation);
    }

    /// <summary>
    /// Converts a point from the world to this object's own space. An axis with a scale of 0 gives 0 instead of a division by zero.
    /// </summary>
    public Vector3 ToLocal(Vector3 world)
    {
        Settle();
        var v = Vector3.Transform(world - position, Quaternion.Inverse(rotation));
        return new Vector3(scale.X == 0 ? 0 : v.X / scale.X, scale.Y == 0 ? 0 : v.Y / scale.Y, scale.Z == 0 ? 0 : v.Z / scale.Z);
    }

    public Matrix4x4 ToWorldMatrix
    {
        get
        {
            Settle();
            var m = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
            m.Translation = position;
            return m;
        }
    }

    /// <summary>Turns +z towards a world point. If the object is at this point, it keeps its rotation.</summary>
    public void LookAt(Vector3 point)
    {
        if ((point - Position).Unit() is var ahead && ahead != Vector3.Zero) Rotation = Turn.Look(ahead);
    }

    /// <summary>Copies the position, layer and own active flag of another object.</summary>
    internal void TakePlace(SceneObject other)
    {
        (localPosition, localRotation, localScale) = (other.localPosition, other.localRotation, other.localScale);
        if (other.Rect != null) MakeRect().Take(other.Rect);
        Layer = other.Layer;
        Active = other.Active;
        Moved();
    }

    void SetPlace(Vector3 worldPosition, Quaternion worldRotation, Vector3 worldScale)
    {
        Position = worldPosition;
        Rotation = worldRotation;
        var p = Parent?.Scale ?? Vector3.One;
        LocalScale = new Vector3(p.X == 0 ? 0 : worldScale.X / p.X, p.Y == 0 ? 0 : worldScale.Y / p.Y, p.Z == 0 ? 0 : worldScale.Z / p.Z);
    }

    // PERF: this is called all the time, mostly without a change. The check alone is small enough to be inlined.
    void Settle()
    {
        if (stale) WorkOut();
    }

    void WorkOut()
    {
        placeSource?.Place(this);
        stale = false;
        if (Parent == null)
        {
            (position, rotation, scale) = (LocalPosition, localRotation, localScale);
            return;
        }
        Parent.Settle();
        position = Parent.position + Vector3.Transform(LocalPosition * Parent.scale, Parent.rotation);
        rotation = Parent.rotation * localRotation;
        scale = Parent.scale * localScale;
    }

    /// <summary>An <see cref="IPlaceSource"/> calls this with the position that it has calculated.</summary>
    public void TakeSourced(Vector3 localPosition, Quaternion localRotation) => (this.localPosition, this.localRotation) = (localPosition, localRotation);

    /// <summary>An <see cref="IPlaceSource"/> calls this when the position has to be calculated again.</summary>
    public void ForgetPlace() => PlaceChanged();

    // Below a stale object all are stale already, since reading one settles its parents first.
    void PlaceChanged()
    {
        if (!stale) GrowStale();
    }

    void GrowStale()
    {
        stale = true;
        Rect?.Sheet?.Redraw();
        foreach (var child in ChildSpan) child.PlaceChanged();
    }

    // --- On screens

    /// <summary>The area on a screen; null for objects in the ballpark.</summary>
    public Rect? Rect { get; private set; }

    /// <summary>Makes this object and everything below it part of a screen.</summary>
    public Rect MakeRect()
    {
        if (Rect != null) return Rect;
        Rect = new Rect(this) { Position = new Vector2(localPosition.X, localPosition.Y) };
        stale = true;
        foreach (var child in children) child.MakeRect();
        return Rect;
    }

    internal void Moved()
    {
        PlaceChanged();
        Touch();
    }

    /// <summary>Marks the size and position of this area and of all areas below it as outdated.</summary>
    internal void AreaChanged()
    {
        if (Rect == null) PlaceChanged();
        if (Rect is not { IsStale: false }) return;
        Rect.MarkStale();
        Rect.Sheet?.Redraw();
        stale = true;
        foreach (var child in children) child.AreaChanged();
    }

    /// <summary>Makes the layer that shows this object draw it again.</summary>
    internal void Touch()
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Rect?.Sheet is { } sheet)
            {
                sheet.Redraw();
                return;
            }
    }

    /// <summary>Called when the object was added, removed, shown or hidden, or has moved among its siblings.</summary>
    void PlacedAnew()
    {
        if (Rect == null) return;
        if (Parent?.Rect is { Arranger: not null } parent) parent.WishChanged();
        else Touch();
    }
}
