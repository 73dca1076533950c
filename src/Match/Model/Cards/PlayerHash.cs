namespace Ballclub;

/// <summary>The object that stands for a card on the field.</summary>
public sealed record PlayerHash(int nCardTID, SceneObject go);
