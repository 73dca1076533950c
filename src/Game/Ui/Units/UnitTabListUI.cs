using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>
/// A row of tabs, one of which is selected. The tabs are listed in the template or provided by the screen. Their objects
/// come from the pool on the same object.
/// </summary>
[Authored("a strip of tabs")]
public sealed class UnitTabListUI : UIBase
{
    public sealed class Tab
    {
        [Authored("number of its name")] public int titleStringTID = 0;
        [Authored("its icon")] public Sprite? sprite = null;
    }

    [Authored("tabs that are always there")] Tab[] tabUIInfos = [];
    [Authored("where the tabs go")] SceneObject content = null!;

    UnitTabUI?[] missionRootUIs = [];
    UnitTabUI? prevRootCategoryUI;
    GameObjectPool? gameObjectPool;

    /// <summary>Called when a tab is tapped. If it isn't set, taps do nothing.</summary>
    public Action<int>? onSelect;

    public override void Init()
    {
        base.Init();
        gameObjectPool = Object.Get<GameObjectPool>();
        gameObjectPool?.Init();
        Make([.. tabUIInfos.Select(static (tab, index) => new UnitTabUI.SetInfo { index = index, title = Manage.Utility.GetString(tab.titleStringTID), sprite_Icon = tab.sprite })]);
    }

    /// <param name="infos">A null leaves out the tab with this index.</param>
    public void Apply(IReadOnlyList<UnitTabUI.SetInfo?>? infos, int startIndex)
    {
        if (infos == null) return;
        Make(infos);
        Apply(startIndex);
    }

    void Make(IReadOnlyList<UnitTabUI.SetInfo?> infos)
    {
        // Removes the earlier tabs, which would be shown beside the new ones.
        foreach (var old in missionRootUIs)
            if (old != null) gameObjectPool?.Push(old.Object);
        prevRootCategoryUI = null;
        missionRootUIs = new UnitTabUI?[infos.Count];
        for (int i = 0; i < infos.Count; i++)
        {
            if (infos[i] is not { } info) continue;
            info.onSelect = Select;
            missionRootUIs[i] = gameObjectPool?.AddChild<UnitTabUI>(content.MakeRect());
            missionRootUIs[i]?.Apply(info);
        }
    }

    UnitTabUI? TabAt(int index) => (uint)index < (uint)missionRootUIs.Length ? missionRootUIs[index] : null;

    /// <summary>Selects a tab without calling <see cref="onSelect"/>.</summary>
    public void Apply(int startIndex)
    {
        if (TabAt(startIndex) is not { } tab) return;
        prevRootCategoryUI?.Select(false);
        prevRootCategoryUI = tab;
        tab.Select(true);
    }

    public void Select(int index)
    {
        if (onSelect == null || TabAt(index) == null) return;
        Apply(index);
        onSelect(index);
    }
}
