namespace Ballclub;

/// <summary>A card and its body on the field.</summary>
public sealed record PlayerHash(int nCardTID, SceneObject go);
