namespace Ballclub;

/// <summary>Scene layers. Only the names count: the platform has its own numbers for them.</summary>
public enum GameObjectLayer
{
    Default, TransparentFX, IgnoreRaycast, Layer3, Water, Layer5, Layer6, Layer7, _3D, UI, Floor, Shadow, InvCollision, VisCollision, UI_Main, UI_3D, Floor_Mound,
}
