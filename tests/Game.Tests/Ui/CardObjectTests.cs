using Ballclub.Card;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class CardObjectTests : GameTest
{
    public CardObjectTests()
    {
        TestTables.Load();
        if (AssetLoader.resc.FindResc("UI/PlayerCard/PlayerCard") != null) return;
        var template = SceneObject.Sleeping("PlayerCard", template: true);
        template.Add<PlayerCard>();
        AssetLoader.resc.AddResc("UI/PlayerCard/PlayerCard", template);
    }

    [Fact]
    public void A_place_keeps_one_object_for_each_kind_of_card()
    {
        var place = new SceneObject("place");
        var normal = Utility.LoadPlayerCard<PlayerCard>(place, 1)!;
        var star = Utility.LoadPlayerCard<PlayerCard>(place, 2)!;
        Assert.Equal((1, 2, false, true), (normal.cardKind, star.cardKind, normal.isActive, star.isActive));
        Assert.Same(normal, Utility.LoadPlayerCard<PlayerCard>(place, 1));
        Assert.Equal((2, true, false), (place.Children.Count, normal.isActive, star.isActive));

        var shown = Utility.CreatePlayerCard(place, 20211101)!;
        Assert.Equal((normal, 20211101), (shown, shown.playerBase!.playerTID));
        Assert.Null(Utility.LoadPlayerCard<PlayerCard>(place, 99));
        Assert.False(normal.isActive);
    }
}
