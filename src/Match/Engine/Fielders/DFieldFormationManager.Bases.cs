namespace Ballclub.Vell.Mechanism;

/// <summary>Each base has a fielder who covers it, and a second one who does so if the first is away.</summary>
public sealed partial class DFieldFormationManager
{
    static bool IsCovered(MBaseType Base) => Base is > MBaseType.None and <= MBaseType.Relay;

    public DPlayer? GetBaseOwner(MBaseType Base, bool bSecond) => IsCovered(Base) ? (bSecond ? SecondaryBaseOwner : CurBaseOwner)[(int)Base] : null;

    public void SetBaseOwner(MBaseType Base, DPlayer? player)
    {
        if (!IsCovered(Base)) return;
        if (player != null && CurBaseOwner[(int)MBaseType.Relay] == player) CurBaseOwner[(int)MBaseType.Relay] = null;
        CurBaseOwner[(int)Base] = player;
    }

    public void SetSecondaryBaseOwner(MBaseType Base, DPlayer? player)
    {
        if (IsCovered(Base)) SecondaryBaseOwner[(int)Base] = player;
    }

    public MBaseType GetOwnBase(DPlayer? player) => player == null ? MBaseType.None : (MBaseType)Math.Max(Array.IndexOf(CurBaseOwner, player), 0);

    public void RemoveFromSecondBase(DPlayer player)
    {
        for (int b = 1; b < Bases; b++)
        {
            if (CurBaseOwner[b] == null || SecondaryBaseOwner[b] != player) continue;
            SecondaryBaseOwner[b] = null;
            return;
        }
    }

    /// <summary>
    /// If the fielder of a base is away or is <paramref name="busy"/>, the second one takes over. False if there is none.
    /// </summary>
    bool PromoteSecond(MBaseType Base, DPlayer? busy)
    {
        if (GetBaseOwner(Base, false) is { } owner && owner != busy) return true;
        if (GetBaseOwner(Base, true) is not { } second) return false;
        SetBaseOwner(Base, second);
        SetSecondaryBaseOwner(Base, null);
        return true;
    }

    void Seat(MBaseType b, E_PLAYER_POSITION first, E_PLAYER_POSITION second)
    {
        SetBaseOwner(b, Fielder(first));
        SetSecondaryBaseOwner(b, Fielder(second));
    }

    void SetPitchOwners()
    {
        Seat(MBaseType.Base1, E_PLAYER_POSITION.ePP_1B, E_PLAYER_POSITION.ePP_P);
        Seat(MBaseType.Base2, E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS);
        Seat(MBaseType.Base3, E_PLAYER_POSITION.ePP_3B, E_PLAYER_POSITION.ePP_SS);
        Seat(MBaseType.BaseH, E_PLAYER_POSITION.ePP_C, E_PLAYER_POSITION.ePP_P);
    }

    /// <summary>The middle infielder on the ball's side goes out for the relay, the other one takes second base.</summary>
    void SetHitOwners()
    {
        var (second, shortstop) = (Fielder(E_PLAYER_POSITION.ePP_2B), Fielder(E_PLAYER_POSITION.ePP_SS));
        var (relay, stays) = Engine.INFO_CONTAINER.LRValue > 0 ? (second, shortstop) : (shortstop, second);
        SetBaseOwner(MBaseType.Relay, relay);
        SetBaseOwner(MBaseType.Base2, stays);
        SetSecondaryBaseOwner(MBaseType.Base2, relay);
        SetupToughCoverNeedBase();
        // With second and third base empty, no runner can come home soon, so the catcher is free to back up first base.
        if (!On(2) && !On(3) && NeedToughBaseCover(MBaseType.Base1) && Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_1B)
            Seat(MBaseType.BaseH, E_PLAYER_POSITION.ePP_P, E_PLAYER_POSITION.ePP_C);
    }

    // --- How near he is, and whether he must hurry

    public void SetBaseCoverLevel(MBaseType targetBase, DEFENSE_BASE_COVER_LEVEL level)
    {
        if (IsCovered(targetBase)) BaseCoverLevel[(int)targetBase] = level;
    }

    public DEFENSE_BASE_COVER_LEVEL GetBaseCoverLevel(MBaseType targetBase) => IsCovered(targetBase) ? BaseCoverLevel[(int)targetBase] : DEFENSE_BASE_COVER_LEVEL.None;

    /// <summary>Finds the bases where a quick play is likely, by the kind of ball and the runners.</summary>
    public void SetupToughCoverNeedBase()
    {
        Array.Clear(needToughBaseCover);
        var type = Engine.INFO_CONTAINER.hitBallCatchType;
        if (type == HITBALL_CATCH_TYPE.WildPitch)
        {
            needToughBaseCover[(int)MBaseType.Base2] = On(1);
            needToughBaseCover[(int)MBaseType.Base3] = On(2);
            needToughBaseCover[(int)MBaseType.BaseH] = On(1) || On(2) || On(3);
        }
        else if (type is >= HITBALL_CATCH_TYPE.EasyInfieldFly and <= HITBALL_CATCH_TYPE.InfieldLineDrive or >= HITBALL_CATCH_TYPE.EasyInfieldGround and <= HITBALL_CATCH_TYPE.InfieldGroundHit)
        {
            needToughBaseCover[(int)MBaseType.Base1] = true;
            for (int b = 1; b <= 3; b++) needToughBaseCover[b + 1] = On(b);
        }
    }

    public bool NeedToughBaseCover(MBaseType Base) => IsCovered(Base) && needToughBaseCover[(int)Base];
}
