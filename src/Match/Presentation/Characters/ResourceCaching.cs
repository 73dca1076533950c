using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>What all players share: each thing is read once, when the first of them needs it.</summary>
public static partial class ResourceCaching
{
    const string Folder = "Models/Animator/";

    /// <summary>The body that everybody begins with; what he wears makes him a player or an umpire.</summary>
    public static SceneObject? FindDefaultModel(res_model type) => type < res_model.shadow ? AssetLoader.LoadAsset<SceneObject>("Player/Model", "Player") : null;

    /// <summary>How somebody of this role moves, 1 to 19.</summary>
    public static Controller? FindDefaultAnimation(int role) => Find(role switch
    {
        >= 10 and <= 13 => "PlayerCommon/Offense/Animator_OFF",
        14 => "PlayerCommon/Judge/Animator_Judge_CH",
        >= 15 and <= 17 => "PlayerCommon/Judge/Animator_Judge",
        18 or 19 => "PlayerCommon/Coach/Animator_Coach",
        _ => "PlayerCommon/Defence/Animator_DEF",
    });

    /// <summary>The clips of a pitcher's delivery or of a batter's stance.</summary>
    public static Controller? FindSpecialAnimation(string name) => name.Length == 0 ? null : Find("PlayerSpecial/Common/" + name);

    public static Controller? FindDirectingAnimation() => Find("Directing/Animator_DIRECTING");

    static Controller? Find(string path) => MotionLibrary.Main.Controller(Folder + path);
}
