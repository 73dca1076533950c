/*
 * Opens the boxes for combining player cards with the cards of the sample club. For the main box,
 * Open signs in, sets the experience and points and returns the box, so that a case can go on to
 * lay cards in it with Refresh.
 */
using Ballclub.Combine;

namespace Ballclub.Tools;

// Combining cards of a sample club.

sealed class PlayerCombineBoxUIPreview
{
    public void Empty(PlayerCombineBoxUI box) => Open(box);
    public void OneKind(PlayerCombineBoxUI box) => Open(box).Refresh([.. Spare().GroupBy(static card => card.cardKind).MaxBy(static kind => kind.Count())!.Take(4)]);
    /// <summary>
    /// One card of each kind comes first, then the rest fill up to four; Distinct drops those
    /// already chosen.
    /// </summary>
    public void Mixed(PlayerCombineBoxUI box) => Open(box).Refresh([.. Spare().DistinctBy(static card => card.cardKind).Concat(Spare()).Distinct().Take(4)]);

    public void TooDear(PlayerCombineBoxUI box)
    {
        Open(box);
        // The gold is lowered after Open has signed in and before Refresh lays the cards.
        UserInfo.Inst.SetMoney(MoneyType.Gold, 900);
        box.Refresh(Spare()[..4]);
    }

    static PlayerCombineBoxUI Open(PlayerCombineBoxUI box)
    {
        MadeUpClub.SignIn();
        CardManager.Inst.SetCombineExp(80);
        CardManager.Inst.SetCombineRewardPoint(34);
        box.Init();
        box.Apply();
        return box;
    }

    static List<PlayerBase> Spare() => CardManager.Inst.GetPlayers();
}

sealed class PlayerCombineSelectBoxUIPreview
{
    public void Cards(PlayerCombineSelectBoxUI box)
    {
        MadeUpClub.SignIn();
        var places = new SetInfo();
        places.Init();
        box.Init();
        box.Apply(places);
        box.OnClickSelectAll();
    }
}

sealed class PlayerCombineResultBoxUIPreview
{
    public void Card(PlayerCombineResultBoxUI box)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply([new(PackageContentType.PlayerCard, CardManager.Inst.GetPlayers()[0].playerTID, 1)]);
    }
}
