namespace Ballclub;

/// <summary>The name card above a player in the park. Screens create it, so a match without screens has none.</summary>
public interface INameCard
{
    void SetPlayerInfo(Match.Player player, bool isMyPlayer, bool isPitcher);
    void ActiveInfo(bool active);
    void ActiveSkill(Match.Player player, bool active);
    void Discard();
}

public sealed partial class PlayerObject
{
    /// <summary>The card is created when the player first needs it, because most players of a match never do.</summary>
    public sealed class NameMark
    {
        public static Func<ActorObject, PlayerBase, INameCard?>? make { get; set; }

        ActorObject? above;
        PlayerBase? card;

        public INameCard? nameCard { get; private set; }

        public void Setting(ActorObject? above, PlayerBase card) => (this.above, this.card) = (above, card);

        public void SetPlayerInfo(Match.Player player, bool isMyPlayer, bool isPitcher) => Made()?.SetPlayerInfo(player, isMyPlayer, isPitcher);
        public void ActiveInfo(bool active) => (active ? Made() : nameCard)?.ActiveInfo(active);
        public void ActiveSkill(Match.Player player, bool active) => (active ? Made() : nameCard)?.ActiveSkill(player, active);

        /// <summary>Creates the card in advance, so that this doesn't happen in the middle of a play.</summary>
        public void Prepare() => Made();

        INameCard? Made() => nameCard ??= above == null || card == null ? null : make?.Invoke(above, card);

        public void Remove()
        {
            nameCard?.Discard();
            (nameCard, above, card) = (null, null, null);
        }
    }
}
