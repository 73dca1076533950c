using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A gain of money, and the place where it starts to fly; 0 for the middle of the screen.</summary>
public sealed record MoneyEffectInfo(int gainMoney, MoneyType type = MoneyType.Max, Vector3 worldPos = default);

/// <summary>Shows how gained money flies to the bar at the top. Several gains can be shown at once.</summary>
[Authored("where money that was gained flies")]
public sealed class MoneyEffectBoxUI : UIBase
{
    public static void Open(int gainMoney, MoneyType type, float fromX, float fromY, float fromZ) =>
        MainUI.ActiveUI<MoneyEffectBoxUI>(eUIRootType.Overlay, UI.MoneyEffectBoxUI, new UIResc("Common/Money", "MoneyEffectBoxUI"), 970)
            ?.Apply(new MoneyEffectInfo(gainMoney, type, new Vector3(fromX, fromY, fromZ)));

    void Apply(MoneyEffectInfo info)
    {
        int gain = info.gainMoney;
        bool isCash = info.type == MoneyType.Cash;
        bool isLarge = gain > GameCommonTBL.GetData(isCash ? GameCommonType.FX_CashAppear : GameCommonType.FX_GoldAppear);
        var effect = MakeUI<MoneyEffectUI>(Object, new UIResc("Common/Money", $"{(isLarge ? "Large" : "Small")}{(isCash ? "Cash" : "Gold")}EffectUI"));
        if (effect == null) return;
        var target = isCash ? MainTopUI.GetCashTransform() : MainTopUI.GetGoldTransform();
        if (isCash) MainTopUI.ShowCashFX(gain);
        else MainTopUI.ShowGoldFX(gain);
        effect.Apply(info.worldPos, target);
    }
}

/// <summary>One gain: a burst, and the coins or gems that fly from it.</summary>
[Authored("a gain of money on its way")]
public sealed class MoneyEffectUI : UIBase
{
    const float Seconds = 3;

    [Authored] SceneObject? explodeEffect = null;
    [Authored("stands where the pieces go")] SceneObject moneyRoot = null!;
    [Authored] MoneyPiece[] array_Money = [];

    public void Apply(Vector3 from, SceneObject? target)
    {
        this.After(Seconds, nameof(Seconds), Object.Destroy);
        if (from == default) from = Object.Position;
        GameObjectUtil.SetPosition(explodeEffect, from);
        if (target != null) moneyRoot.Position = new Vector3(MainUI.WorldToScreenPoint(target.Position), 0);
        foreach (var piece in array_Money) piece.Fly(from, moneyRoot.Position);
    }
}

/// <summary>A coin or gem that jumps out of the burst and then flies to its target.</summary>
[Authored("a piece of money that flies")]
public sealed class MoneyPiece : Component
{
    [Authored("seconds")] float duration = 0.7f;
    [Authored("seconds")] float delay = 0;
    [Authored] Ease ease = Ease.InCubic;
    [Authored("how far and where it leaps, in units")] Vector2 leap = default;

    public void Fly(Vector3 from, Vector3 to)
    {
        Object.Position = from;
        var turn = from + new Vector3(leap, 0) * Object.Scale * 2;
        new Tween
        {
            Owner = this, Seconds = duration, Delay = delay, Ease = ease, RealTime = true,
            Apply = t => Object.Position = Vector3.Lerp(Vector3.Lerp(from, turn, t), Vector3.Lerp(turn, to, t), t),
            OnEnd = () => Object.Active = false,
        }.Play();
    }
}
