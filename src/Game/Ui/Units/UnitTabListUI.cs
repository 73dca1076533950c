using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>
/// A strip of tabs, of which one is chosen. The tabs stand in the template, or the screen hands them over. Their objects come
/// from the pool beside it.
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

    /// <summary>Told of a tap. Without a listener taps change nothing.</summary>
    public Action<int>? onSelect;

    public override void Init()
    {
        base.Init();
        gameObjectPool = Object.Get<GameObjectPool>();
        gameObjectPool?.Init();
        Make([.. tabUIInfos.Select(static (tab, index) => new UnitTabUI.SetInfo { index = index, title = Manage.Utility.GetString(tab.titleStringTID), sprite_Icon = tab.sprite })]);
    }

    /// <param name="infos">Nothing in a place leaves it out.</param>
    public void Apply(IReadOnlyList<UnitTabUI.SetInfo?>? infos, int startIndex)
    {
        if (infos == null) return;
        Make(infos);
        Apply(startIndex);
    }

    void Make(IReadOnlyList<UnitTabUI.SetInfo?> infos)
    {
        // The strip may have held other tabs before: they would stand beside the new ones.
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

    /// <summary>Shows a tab as chosen, without telling anybody.</summary>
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
