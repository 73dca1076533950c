/*
 * Counts the money in the top bar up and lights the bar when some arrives. MainTopUI passes new
 * amounts to SetCash and SetGold, and Count compares them with the last ones. A gain opens
 * MoneyEffectBoxUI, which sends the pieces flying and calls back through MainTopUI to
 * MoneyFxGroupUI for the glow and sound. SetImmediately skips all this and only sets the starting
 * point for the next comparison.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The player's money, as numbers that count up.</summary>
public sealed class UserMoneyInfoUI
{
    [Authored] IncreasingText? label_CashValue = null;
    [Authored] IncreasingText? label_GoldValue = null;
    [Authored("where money that is gained lands")] public SceneObject transform_Cash = null!;
    [Authored] public SceneObject transform_Gold = null!;

    /// <summary>The last amounts that were shown.</summary>
    int currCash, currGold;

    /// <summary>
    /// Forgets the amounts but leaves the labels alone; SetImmediately sets both.
    /// </summary>
    public void Reset() => (currCash, currGold) = (0, 0);

    public void SetImmediately(int cash, int gold)
    {
        (currCash, currGold) = (cash, gold);
        label_CashValue?.SetImmediately(cash);
        label_GoldValue?.SetImmediately(gold);
    }

    public void SetCash(int value, Vector3 from) => Count(label_CashValue, ref currCash, value, MoneyType.Cash, from);
    public void SetGold(int value, Vector3 from) => Count(label_GoldValue, ref currGold, value, MoneyType.Gold, from);

    static void Count(IncreasingText? counter, ref int last, int value, MoneyType type, Vector3 from)
    {
        // Without a label there is no gain, so nothing flies.
        int gain = counter?.Apply(last, value) ?? 0;
        // Stored after a loss too, so that the next gain is measured from the lower amount.
        last = value;
        if (gain > 0) MoneyEffectBoxUI.Open(gain, type, from.X, from.Y, from.Z);
    }
}

/// <summary>Lights up the bar when money arrives. Larger gains have a stronger effect.</summary>
public sealed class MoneyFxGroupUI
{
    const float Seconds = 6;

    [Authored] SceneObject goRoot_Cash = null!;
    [Authored] SceneObject goRoot_Gold = null!;
    [Authored] SceneObject FX_SmallGold = null!;
    [Authored] SceneObject FX_LargeGold = null!;
    [Authored] SceneObject FX_SmallCash = null!;
    [Authored] SceneObject FX_LargeCash = null!;

    /// <summary>
    /// MoneyEffectBoxUI compares with the same limits, so the glow and the flying pieces agree on
    /// the size.
    /// </summary>
    public void ShowGold(int gain) => Show(gain, GameCommonType.FX_GoldAppear, goRoot_Gold, (FX_SmallGold, UIEffectSound.GetSmallGold), (FX_LargeGold, UIEffectSound.GetBigGold));
    public void ShowCash(int gain) => Show(gain, GameCommonType.FX_CashAppear, goRoot_Cash, (FX_SmallCash, UIEffectSound.GetSmallRuby), (FX_LargeCash, UIEffectSound.GetBigRuby));

    static void Show(int gain, GameCommonType limit, SceneObject root, (SceneObject Template, UIEffectSound Sound) small, (SceneObject Template, UIEffectSound Sound) large)
    {
        if (gain < 1) return;
        // The limit itself still counts as small: with a limit of 1000, a gain of 1000 is small
        // and 1001 is large.
        var (template, sound) = gain > GameCommonTBL.GetData(limit) ? large : small;
        var effect = UIUtil.GetPrefab(root, template);
        AppSound.PlayUISound(sound);
        if (effect == null) return;
        effect.Active = true;
        // The timer needs a UIBase on the copy. Each gain has its own copy, so overlapping gains
        // end separately.
        effect.GetOrAdd<UIBase>().After(Seconds, nameof(Seconds), effect.Destroy);
    }
}
