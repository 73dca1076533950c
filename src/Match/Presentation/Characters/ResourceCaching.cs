using Ballclub.Platform.Assets;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Model;

namespace Ballclub;

/// <summary>What the people of a match share. Each asset is read once, while the match loads or when it is first needed.</summary>
public static class ResourceCaching
{
    const string Folder = "Models/Animator/";

    static readonly string[] deliveries = ["P_R", "P_L", "P11000001", "P11000002", "P11000004", "P11000005"];

    /// <summary>The body that is the same for everybody. Clothes make it a player or an umpire.</summary>
    public static SceneObject? FindDefaultModel(res_model type) => type < res_model.shadow ? AssetManager.Inst.LoadAsset<SceneObject>("Player/Model", "Player") : null;

    /// <summary>The controller with the motions of a role from 1 to 19.</summary>
    public static Controller? FindDefaultAnimation(int role) => Find(role switch
    {
        >= 10 and <= 13 => Folder + "PlayerCommon/Offense/Animator_OFF",
        14 => Folder + "PlayerCommon/Judge/Animator_Judge_CH",
        >= 15 and <= 17 => Folder + "PlayerCommon/Judge/Animator_Judge",
        18 or 19 => Folder + "PlayerCommon/Coach/Animator_Coach",
        _ => Folder + "PlayerCommon/Defence/Animator_DEF",
    });

    /// <summary>The clips of a pitcher's delivery or of a batter's stance.</summary>
    public static Controller? FindSpecialAnimation(string name) => name.Length == 0 ? null : Find(Folder + "PlayerSpecial/Common/" + name);

    public static Controller? FindDirectingAnimation() => Find(Folder + "Directing/Animator_DIRECTING");

    static Controller? Find(string path) => MotionLibrary.Main.Controller(path);

    /// <summary>
    /// The steps that load all motions for the people of these teams. Clothes don't need any, because they are painted or
    /// consist of shapes that the window keeps.
    /// </summary>
    public static IEnumerable<Action> LoadSteps(params IEnumerable<Match.TeamInfo?> teams)
    {
        yield return static () => FindDefaultModel(res_model.player);
        foreach (int role in (int[])[(int)E_PLAYER_POSITION.ePP_P, (int)E_PLAYER_POSITION.ePP_BATTER, (int)E_PLAYER_POSITION.ePP_JUDGE_H, (int)E_PLAYER_POSITION.ePP_JUDGE_1B, (int)E_PLAYER_POSITION.ePP_COACH_1B])
            yield return () => FindDefaultAnimation(role);
        yield return static () => FindDirectingAnimation();
        var own = teams.SelectMany(static team => team?.players ?? []).Select(static card => card == null ? null : PlayerPartsTBL.GetDicData().GetValueOrDefault(card.playerTID)?.specialMotion);
        foreach (var name in deliveries.Concat(own).OfType<string>().Where(static name => name.Length > 0).Distinct()) yield return () => FindSpecialAnimation(name);
    }

    // --- Dugouts

    public static void LoadStadiumTexture(Match.TeamInfo? team)
    {
        if (team != null) LoadStadiumDugout(team.uniformTID, team.fieldType);
    }

    /// <summary>Loads a club's cloth for the dugout on its side.</summary>
    public static void LoadStadiumDugout(int teamPartsTID, FieldType fieldType)
    {
        if (TeamPartsTBL.GetData(teamPartsTID) is not { res_dugout.Length: > 0 } row) return;
        var key = (fieldType == FieldType.Away ? res_stadium.dugout_away : res_stadium.dugout_home).ToString();
        Resource.TextureTable.Load<Texture>(key, "Texture/Stadium/Dugout", row.res_dugout, true);
    }
}
