using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>A player's scene object and the bones that the play engine asks about. Positions are metres in the world.</summary>
public sealed partial class ActorObject
{
    const float LeastHeight = 0.0001f;

    public SceneObject? gameObject, rootDummy, footStep_byPelvis, throwHand_L, throwHand_R, body, neck, glove_L, glove_R;
    public HeadLook? NewHeadLookComponent;
    public bool isLeftHand;

    public SceneObject? throwHand => isLeftHand ? throwHand_L : throwHand_R;
    public SceneObject? glove => isLeftHand ? glove_R : glove_L;

    /// <summary>Uses the first scene object that it gets for good. Later calls only show that object again.</summary>
    public void Setting(SceneObject? sceneObject, bool isLeftHand)
    {
        if (sceneObject == null) return;
        this.isLeftHand = isLeftHand;
        if (gameObject != null)
        {
            gameObject.Active = true;
            return;
        }
        gameObject = sceneObject;
        gameObject.Active = true;
        rootDummy = gameObject.At("Root_Dummy");
        if (rootDummy != null) FindAnchors(rootDummy);
        NewHeadLookComponent = gameObject.Get<HeadLook>();
        if (NewHeadLookComponent != null) NewHeadLookComponent.Enabled = false;
    }

    void FindAnchors(SceneObject o)
    {
        if (!o.Active) return;
        switch (o.Name)
        {
            case "Bip001 Pelvis": footStep_byPelvis = body = o; break;
            case "Bip001 Neck": neck = o; break;
            case "L_Hand_throw": throwHand_L = o; break;
            case "R_Hand_throw": throwHand_R = o; break;
            case "L_Hand_catch": glove_L = o; break;
            case "R_Hand_catch": glove_R = o; break;
        }
        // The ball or powder may be attached here during a play, when no memory should be allocated.
        if (o.Name is "Bip001 Prop1" or "L_Hand_throw" or "R_Hand_throw" or "L_Hand_catch" or "R_Hand_catch") o.ExpectChildren(4);
        foreach (var child in o.Children) FindAnchors(child);
    }

    public void SetPosition(float x, float y, float z, bool force = false) => SetPosition(new Vector3(x, y, z), force);

    public void SetPosition(Vector3 vPosition, bool bForce = false)
    {
        if (float.IsNaN(vPosition.X)) Log.Error("Position Error : {NaN, NaN, NaN}");
        else if (gameObject != null) gameObject.Position = vPosition with { Y = MathF.Max(LeastHeight, vPosition.Y) };
    }

    public Vector3 GetPosition() => gameObject?.Position ?? default;
    public Vector3 GetPlayerPos_YZero() => GetPosition() with { Y = 0 };
    public Vector3 GetFootStepPos() => footStep_byPelvis?.Position ?? default;
    public Vector3 GetFootStepPos_YZero() => GetFootStepPos() with { Y = 0 };

    /// <summary>Metres that the hips can be away from the object when he only bends his body and doesn't take a step.</summary>
    const float MostBend = 0.3f;

    /// <summary>Moves the object below the hips again after a motion has carried the body away from it.</summary>
    public void RepositionFootStep()
    {
        if (footStep_byPelvis == null) return;
        // The hips of a squatting man are behind his feet. If the object moved there, his feet would be pushed back.
        if (Vector3.Distance(GetFootStepPos_YZero(), GetPlayerPos_YZero()) < MostBend) return;
        SetPosition(GetFootStepPos_YZero());
        footStep_byPelvis.LocalPosition = Vector3.Zero;
    }

    public void SetRotation(float x, float y, float z, float w) => SetRotation(new Quaternion(x, y, z, w));
    public void SetRotation(float x, float y, float z) => SetRotation(Turn.FromEuler(x, y, z));

    public void SetRotation(Quaternion rotation)
    {
        if (gameObject != null) gameObject.Rotation = rotation;
    }

    /// <summary>Turns him towards a point, about the vertical axis only.</summary>
    public void LookAt(float x, float y, float z) => gameObject?.LookAt(new Vector3(x, gameObject.Position.Y, z));

    public void Remove()
    {
        (gameObject, rootDummy, footStep_byPelvis, throwHand_L, throwHand_R) = (null, null, null, null, null);
        (body, neck, glove_L, glove_R, NewHeadLookComponent) = (null, null, null, null, null);
    }
}
