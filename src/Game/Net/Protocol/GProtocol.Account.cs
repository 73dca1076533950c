/*
 * Sends the requests for sign-in, account, lobby and tutorial, and carries the server's answers
 * into the shared player state. An OnSend method writes its values into a message, and the OnRecv
 * method of the same name takes the answer apart. Most answers begin with a result; if it isn't
 * OK, the handler returns before it reads the body, so the values from the body stay untouched.
 * The reader moves forward through the message, so the order of the reads must match the order in
 * which the server writes.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Net;

// Sign-in, the account itself, the lobby and the tutorial.
public static partial class GProtocol
{
    /// <summary>Sends the sign-in without the waiting overlay, since the login scene shows its own progress.</summary>
    public static Result OnSend_R_ACCOUNT_LOGIN(string szUserID, string szVersion, int nMarket, string szDeviceName, int nLanguage, int nPushOption, double dtDeviceTime)
    {
        // If the lock is refused, nothing is sent and the caller gets Result.Locked.
        // OnRecv_A_ACCOUNT_LOGIN releases the lock.
        if (!Packet.Lock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)) return Result.Locked;
        return Send(PROTOCOL_TYPE.R_ACCOUNT_LOGIN, new PlayerLogin(szUserID, szVersion, szDeviceName, nMarket, nLanguage, nPushOption, dtDeviceTime).Write, PACKET_ENCRYPT_TYPE.pET_AES);
    }

    /// <summary>The answer to a sign-in without a club. This isn't a failure: the player founds one next.</summary>
    public const int NewAccount = 4;

    /// <summary>Reads only the result. The login scene reads the rest, which is about the connection.</summary>
    public static Result OnRecv_A_ACCOUNT_LOGIN(PacketRead reader)
    {
        // Unlocks before looking at the result, so that the player can sign in again after a
        // failure too.
        Packet.Unlock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN);
        var result = new Result(reader, 0);
        // Result 4 causes no warning. The caller gets the result in either case and has to tell a
        // new account from a failure itself.
        if (!result.isOK && result.server != NewAccount) Log.Warning($"#Network : OnRecv_{result.packetName} Error {result}");
        return result;
    }

    public static Result OnSend_R_ACCOUNT_CREATE(int teamGroupTID) => Request(PROTOCOL_TYPE.R_ACCOUNT_CREATE, message => message.Serialize(teamGroupTID));

    public static Result OnRecv_A_ACCOUNT_CREATE(PacketRead reader)
    {
        // Set before the result is read, so it also holds after a failed creation.
        GameSetting.isUserInfoBoxNoti = true;
        return Answer(reader);
    }

    public static Result OnRecv_E_ACCOUNT_LOGOUT(PacketRead reader, out byte logoutType)
    {
        // This message has no result in front. The first byte is already the type, and the method
        // returns OK whatever it is.
        logoutType = reader.ReadByte();
        return Result.OK;
    }

    public static Result OnSend_R_USER_NAME(string userName) => Request(PROTOCOL_TYPE.R_USER_NAME, message => message.Serialize(userName.Trim()));

    public static Result OnRecv_A_USER_NAME(PacketRead reader)
    {
        var result = Answer(reader);
        Log.Info($"{result}");
        if (!result.isOK) return result;
        var renamed = Renamed.Read(reader);
        // Uses the name from the answer, since the request was trimmed and can differ from what
        // the player typed.
        userInfo.account.accountName = renamed.Name;
        userInfo.SetNameChangeCount(renamed.Changes);
        SetMoney(renamed.Gold, renamed.Cash);
        return result;
    }

    static void SetMoney(int gold, int cash)
    {
        userInfo.SetMoney(MoneyType.Gold, gold);
        userInfo.SetMoney(MoneyType.Cash, cash);
    }

    // --- The lobby

    /// <summary>Sent without a lock. A player who leaves the lobby and comes back before the first answer needs another one.</summary>
    public static Result OnSend_R_LOBBY_ENTER()
    {
        WaitingUI.Active(true);
        return Send(PROTOCOL_TYPE.R_LOBBY_ENTER);
    }

    public static Result OnRecv_A_LOBBY_ENTER(PacketRead reader, out LobbyInfo? info)
    {
        info = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var (chapters, played, rank) = LobbyProgress.Read(reader);
        // Each answer fills an object of its own. If two requests are under way, the second answer
        // doesn't add its chapters and teams to the lists of the first.
        info = new LobbyInfo { pvp = new(rank.Place, rank.Win, rank.Lose, rank.Draw) };
        info.Init();
        foreach (var (chapter, won) in chapters) info.campaign.lstChapter.Add(new(chapter, won));
        var season = info.season;
        (season.seasonLevel, season.seriesType, season.seasonTeamID, season.roundNo) = (played.Difficulty, (int)played.Series, played.Team, played.Rounds);
        foreach (var (team, place, games) in played.Standings) season.lstTeam.Add(new(team, place, games.Win, games.Lose, games.Draw));
        // A pairing becomes one seed entry and two team entries, which share the seed and are told
        // apart by 1 and 2. Four pairings thus give four seeds and eight teams.
        foreach (var pairing in played.Pairings)
        {
            season.lstPostSeasonSeed.Add(new(pairing.Seed, pairing.Round));
            season.lstPostSeasonTeam.Add(new(pairing.Seed, 1, pairing.FirstTeam, pairing.First.Win, pairing.First.Lose, pairing.First.Draw));
            season.lstPostSeasonTeam.Add(new(pairing.Seed, 2, pairing.SecondTeam, pairing.Second.Win, pairing.Second.Lose, pairing.Second.Draw));
        }
        return result;
    }

    public static Result OnSend_R_USER_LOGIN() => Request(PROTOCOL_TYPE.R_USER_LOGIN);

    public static Result OnRecv_A_USER_LOGIN(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) userInfo.SetNextLoginSecond(reader.ReadInt32());
        return result;
    }

    public static Result OnSend_R_TEAM_LEVELUP_REWARD(byte btLevel) => Request(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD, message => message.Serialize(btLevel));

    /// <summary>Requests the reward of the next level whose reward the player hasn't got yet. The answer then marks that level.</summary>
    public static void UpdateTeamExpReward()
    {
        // Asks for one level per call. With the last reward at level 3 and the account at level 5,
        // it requests level 4; after that answer, another call requests level 5, and then nothing
        // more is sent.
        if (userInfo.lastRewardLevel < userInfo.accountLevel) OnSend_R_TEAM_LEVELUP_REWARD((byte)(userInfo.lastRewardLevel + 1));
    }

    public static Result OnRecv_A_TEAM_LEVELUP_REWARD(PacketRead reader, out byte level)
    {
        level = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = LevelReward.Read(reader);
        // The level comes from the answer, not from the request. The caller sees 0 if the result
        // wasn't OK.
        userInfo.SetLastRewardLevel(level = reward.Level);
        foreach (var item in reward.Items) ReceiveItem(item.itemTID, item.itemCount);
        return result;
    }

    // --- The tutorial

    public static Result OnSend_R_TUTORIAL_NEXT(int curIdx) => Request(PROTOCOL_TYPE.R_TUTORIAL_NEXT, message => message.Serialize(curIdx));

    public static Result OnRecv_A_TUTORIAL_NEXT(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var done = TutorialDone.Read(reader);
        // The kind decides whether Id means an item or a card. With another kind nothing is handed
        // out, but money, experience and the next step are still set below.
        if (done.Kind == UseItemResult.Type.Item) ReceiveItem(done.Id, done.Count);
        else if (done.Kind == UseItemResult.Type.Player) cardMgr.AddCard(done.Id, done.Count);
        SetMoney(done.Gold, done.Cash);
        userInfo.SetExp(done.Experience);
        userInfo.SetTutorialIDX(done.Next);
        return result;
    }

    public static Result OnSend_R_TUTORIAL_SKIP() => Request(PROTOCOL_TYPE.R_TUTORIAL_SKIP);

    public static Result OnRecv_A_TUTORIAL_SKIP(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) userInfo.SetTutorialIDX(reader.ReadInt32());
        return result;
    }

    // --- The developer's console

    public static Result OnSend_R_CHEAT(string strCheat) => Request(PROTOCOL_TYPE.R_CHEAT, message => message.SerializeA(strCheat));

    public static Result OnRecv_A_CHEAT(PacketRead reader, ref string cheat)
    {
        var result = Answer(reader);
        // The text is replaced only after an OK result; otherwise the caller keeps what it passed
        // in.
        if (result.isOK) cheat = reader.ReadStringA();
        return result;
    }
}
