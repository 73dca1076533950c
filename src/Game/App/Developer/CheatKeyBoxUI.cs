using System.Globalization;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>The server's answer to a command: the command itself, as words with one space between them.</summary>
public sealed class CheatParser(string text)
{
    readonly string[] aryText = text.Split(' ');

    public string readCommand => readString(0);
    public string readString(int i) => i < aryText.Length ? aryText[i] : "";
    public int readInt(int i) => int.TryParse(readString(i), NumberStyles.AllowLeadingSign, null, out int value) ? value : 0;
}

/// <summary>
/// Here a developer enters commands, for example to get gold. The server checks whether he may and carries them out; then
/// this class changes what the client shows.
/// </summary>
[Authored("a line for developers' commands")]
public sealed class CheatKeyBoxUI : BoxUI, ILate
{
    [Authored] InputField inputField = null!;
    [Authored] Label? label_Before = null;
    [Authored] Button? btn_Send = null;

    readonly PacketRegister packetRegister = new();

    /// <summary>Set while all cards outside the rosters are deleted, one command for each card.</summary>
    bool isCallDeleteAllPlayer;

    public static void Open()
    {
        var box = MainUI.ActiveUI<CheatKeyBoxUI>(eUIRootType.Overlay, UI.CheatKeyBoxUI, new UIResc("Common", "CheatKeyBoxUI"), 1000);
        if (box == null) return;
        box.isCallDeleteAllPlayer = false;
        box.Apply();
    }

    public override void Init()
    {
        UIUtil.SetText(label_Before, "Input Cheat Command");
        packetRegister.Register<string>(PROTOCOL_TYPE.A_CHEAT, UI.CheatKeyBoxUI, reply => OnCheat(new CheatParser(reply ?? "")));
    }

    public override void Clear() => packetRegister.Clear();

    void Apply()
    {
        inputField.Text = "";
        inputField.Focus();
        OnEndInput();
    }

    [Authored]
    public void OnEndInput() => UIUtil.SetButtonEnabled(btn_Send, inputField.Text.Length > 0);

    /// <summary>
    /// Runs after the input field, which loses the focus at Enter. Sending the command gives the focus back, for the next
    /// command.
    /// </summary>
    void ILate.Late()
    {
        if (Keys.Began(Key.Enter)) OnCheatCommand();
    }

    [Authored]
    public void OnCheatCommand()
    {
        GProtocol.OnSend_R_CHEAT(inputField.Text);
        Apply();
    }

    /// <summary>Shows the effect of a command that the server has carried out.</summary>
    void OnCheat(CheatParser reply)
    {
        int first = reply.readInt(1), count = reply.readInt(2);
        Log.Info($"command:{reply.readCommand}, value:{first}");
        switch (reply.readCommand)
        {
            case "/gold": UserInfo.Inst.AddMoney(MoneyType.Gold, first); break;
            case "/cash": UserInfo.Inst.AddMoney(MoneyType.Cash, first); break;
            case "/item" when count > 0: GProtocol.ReceiveItem(first, count); break;
            case "/item" when count < 0: GProtocol.PayItem(first, -count); break;
            case "/campaign" when CampaignStageRewardTBL.GetData(first) is { } reward:
                foreach (var item in reward.lstRewardItems) GProtocol.ReceiveItem(item.itemTID, item.itemCount);
                if (reward.costType is MoneyType.Gold or MoneyType.Cash) UserInfo.Inst.AddMoney(reward.costType, reward.costValue);
                UserInfo.Inst.AddExp(reward.teamExp);
                break;
            case "/addplayer": CardManager.Inst.AddCard(first, count); break;
            case "/delplayer":
                CardManager.Inst.RemoveCard(first);
                if (isCallDeleteAllPlayer) OnCheatDeleteAllPlayers();
                break;
        }
        MainTopUI.Refresh();
    }

    [Authored]
    public void OnCheatDeleteAllPlayers()
    {
        var spare = CardManager.Inst.GetNonRosterPlayers();
        isCallDeleteAllPlayer = spare.Count > 0;
        if (isCallDeleteAllPlayer) GProtocol.OnSend_R_CHEAT($"/delplayer {spare[0].playerTID} ");
    }
}
