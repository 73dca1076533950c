using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>One kind of money: the amount, and what it was before the server's last message.</summary>
public sealed class GMoneyData
{
    // The client can't change this by itself: the server's answers contain either the amount or what is added to it.
    readonly Vell.VwSvInt money = new(bIsSp: true);

    public int current { get => money.get(); set => money.set(value); }
    public int previous { get; private set; }

    public void Reset() => previous = current = 0;
    public void SetValue(int value) => current = value;
    /// <summary>Like the server, it gives nothing on top of the most that a message can hold.</summary>
    public void AddValue(int value) => current = (int)Math.Min((long)current + value, int.MaxValue);
    public void SetPreviousValue() => previous = current;
    public int GetChangedValue() => current - previous;
}

/// <summary>The account's money of every kind.</summary>
public sealed class GameMoney
{
    readonly GMoneyData[] slots = new GMoneyData[(int)MoneyType.Max];

    public GameMoney()
    {
        for (int i = 0; i < slots.Length; i++) slots[i] = new GMoneyData();
    }

    public GMoneyData? GetMoney(MoneyType type)
    {
        if ((uint)type < (uint)slots.Length) return slots[(int)type];
        Log.Error($" >> Money Type erorr : {type}");
        return null;
    }

    public int GetValue(MoneyType type) => GetMoney(type)?.current ?? 0;
    public void SetValue(MoneyType type, int value) => GetMoney(type)?.SetValue(value);
    public void AddValue(MoneyType type, int value) => GetMoney(type)?.AddValue(value);
    public int GetPreviousValue(MoneyType type) => GetMoney(type)?.previous ?? 0;
    public int GetChangedValue(MoneyType type) => GetMoney(type)?.GetChangedValue() ?? 0;

    public bool InitPrevExchange(MoneyType type)
    {
        if (GetMoney(type) is not { } money) return false;
        money.SetPreviousValue();
        return true;
    }

    /// <summary>The previous amounts are kept.</summary>
    public void Reset()
    {
        foreach (var slot in slots) slot.SetValue(0);
    }
}
