using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A dot on something new that the client has noticed itself, without the server.</summary>
[Authored("a dot on what the program itself knows as new")]
public sealed class GameNotiIconUI : Component, INotiMark
{
    [Authored("kind of news")] public GameNotiType notiType { get; set; } = GameNotiType.Max;
    [Authored("the dot")] SceneObject icon = null!;

    public SceneObject MarkIcon => icon;

    protected override void OnCreated() => GameNotiManager.Inst.AddMark(this);
    protected override void OnDestroyed() => GameNotiManager.Inst.RemoveMark(this);

    void INotiMark.Show(bool isNew) => icon.Active = isNew;
}
