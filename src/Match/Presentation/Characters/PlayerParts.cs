using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// The clothes and gear of a person. Everything that he owns is created once and attached to his body. His role decides which
/// parts are visible.
/// </summary>
public sealed partial class PlayerParts
{
    static readonly partsType[] headgear = [partsType.helmet, partsType.cap, partsType.catcher_helmet];
    static readonly partsType[] bats = [partsType.bat_L, partsType.bat_R];
    static readonly partsType[] painted = [partsType.glove_batter_L, partsType.glove_runner_L];

    /// <summary>One of the five skin tones, counted from the fairest.</summary>
    const int CoachSkin = 2;

    /// <summary>His look with bare hands, and with batting gloves, which are only painted on.</summary>
    Look? bare, gloved;
    Looks? looks;
    /// <summary>The hair on the top of his head, which a cap would hide.</summary>
    SceneObject? crown;

    public IParts? list { get; private set; }

    public void Initialize(int playerTID, int cardTID, int teamPartsTID, bool isLeftHand, E_PLAYER_POSITION role, SceneObject? go)
    {
        if (!Build(go, new PartsSource(playerTID, cardTID, teamPartsTID)))
        {
            Log.Error($"[PARTS] Player parts build failed! : {cardTID}, {teamPartsTID}, {role}");
            return;
        }
        SwitchPartsRole(role, isLeftHand);
    }

    public void Initialize(PartsSource source, bool isLeftHand, E_PLAYER_POSITION role, SceneObject? go)
    {
        if (!Build(go, source))
        {
            Log.Error($"[PARTS] Player parts build failed! : {source.player?.TID}, {source.team?.TID}, {role}");
            return;
        }
        SwitchPartsRole(role, isLeftHand);
    }

    /// <summary>A base coach in the clothes of a team. He is dressed by <see cref="SwitchPartsRole"/>.</summary>
    public void Initialize(E_PLAYER_POSITION role, SceneObject? go, int teamPartsTID)
    {
        if (role is not (E_PLAYER_POSITION.ePP_COACH_1B or E_PLAYER_POSITION.ePP_COACH_3B))
        {
            Log.Error($"Is No Coach! : {role}");
            return;
        }
        if (!Build(go, new PartsSource(CoachRow(role), TeamPartsTBL.GetData(teamPartsTID), bodyType.normal, FaceTraits.Fairest + CoachSkin, "", "")))
            Log.Error($"[PARTS] Player parts build failed! : {null}, {teamPartsTID}, {role}");
    }

    static PlayerPartsData CoachRow(E_PLAYER_POSITION role)
    {
        var row = new PlayerPartsData
        {
            TID = (int)role, scaleTID = CoachObjectTBL.GetData(CoachParts.Scale), type_arm = (armType)CoachObjectTBL.GetData(CoachParts.arm),
            type_pants = (pantsType)CoachObjectTBL.GetData(CoachParts.pants), type_helmet = (helmetType)CoachObjectTBL.GetData(CoachParts.helmet),
        };
        var common = row.common;
        common.face = CoachObjectTBL.GetData(CoachParts.face);
        common.beard = CoachObjectTBL.GetData(CoachParts.beard);
        common.goggle = CoachObjectTBL.GetData(CoachParts.goggle);
        common.hair = CoachObjectTBL.GetData(CoachParts.hair);
        common.necklace = CoachObjectTBL.GetData(CoachParts.necklace);
        common.noneShirtL = CoachObjectTBL.GetData(CoachParts.noneShirtL);
        common.noneShirtR = CoachObjectTBL.GetData(CoachParts.noneShirtR);
        common.underShirtHalfL = CoachObjectTBL.GetData(CoachParts.underShirtHalfL);
        common.underShirtHalfR = CoachObjectTBL.GetData(CoachParts.underShirtHalfR);
        common.handL = CoachObjectTBL.GetData(CoachParts.hand_L);
        common.handR = CoachObjectTBL.GetData(CoachParts.hand_R);
        common.spike = CoachObjectTBL.GetData(CoachParts.spike);
        return row;
    }

    /// <summary>Returns false if there is nothing from which the parts can be created. Parts that exist already are kept.</summary>
    bool Build(SceneObject? go, in PartsSource source)
    {
        if (list != null) return true;
        list = Builder.Build(go, source);
        if (list == null) return false;
        bare = Clothes.LookOf(source);
        gloved = bare with { BattingGloves = true };
        looks = go!.GetOrAdd<Looks>();
        looks.Look = bare;
        crown = ResourceBuilder.BuildCrown(go, source.GetPartsID(partsType.hair));
        return true;
    }

    /// <summary>Shows what a player with this throwing hand wears in this role, and hides the rest.</summary>
    public void SwitchPartsRole(E_PLAYER_POSITION role, bool isLeftHand)
    {
        list?.Equip(new PartsFlag(role, isLeftHand));
        Refresh();
    }

    /// <returns>Whether he had a bat.</returns>
    public bool SwitchBatter2Runner()
    {
        bool hadBat = IsShown(bats);
        foreach (var bat in bats) ActiveParts(bat, false);
        return hadBat;
    }

    /// <summary>The camera at the catcher's arm must not show more of him than his shoes.</summary>
    public void ExceptActiveParts_Camera(E_PLAYER_POSITION role, bool isLeftHand, bool active)
    {
        if (role != E_PLAYER_POSITION.ePP_C) return;
        if (active)
        {
            SwitchPartsRole(E_PLAYER_POSITION.ePP_C, isLeftHand);
            return;
        }
        list?.Inactive();
        ActiveParts(partsType.spike, true);
    }

    /// <summary>Used in staged scenes: both hands are free, with batting gloves or bare.</summary>
    public void BothHandEquip(bool isBatter)
    {
        if (list == null) return;
        if (!isBatter)
        {
            list.Active(partsType.glove_runner_L, false);
            list.Active(partsType.glove_runner_R, false);
        }
        list.Active(partsType.hand_L, !isBatter || list.Find(partsType.glove_batter_L) == null);
        list.Active(partsType.hand_R, !isBatter || list.Find(partsType.glove_batter_R) == null);
        for (var glove = partsType.glove_pitcher_L; glove <= partsType.glove_outfield_R; glove++) list.Active(glove, false);
        SwitchBatter2Runner();
    }

    /// <summary>Moves the bat to the other hand.</summary>
    public void BatActive(bool isLeftHand)
    {
        ActiveParts(partsType.bat_R, isLeftHand);
        ActiveParts(partsType.bat_L, !isLeftHand);
    }

    public void ActiveParts(partsType type, bool active)
    {
        if (list == null) return;
        list.Active(type, active);
        Refresh();
    }

    public void Clear()
    {
        list?.Destroy();
        crown?.Destroy();
        (list, crown) = (null, null);
    }

    /// <summary>Adapts paint and hair to what he wears now.</summary>
    void Refresh()
    {
        if (list == null || looks == null) return;
        looks.Look = (IsShown(painted) ? gloved : bare)!;
        if (crown != null) crown.Active = IsShown(partsType.hair) && !IsShown(headgear);
    }

    bool IsShown(params ReadOnlySpan<partsType> types)
    {
        foreach (var type in types)
            if (list?.Find(type) is PartsBase { isActive: true }) return true;
        return false;
    }
}
