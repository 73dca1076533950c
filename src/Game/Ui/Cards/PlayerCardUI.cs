using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub
{
    /// <summary>A widget that shows a card: its front, its back, or both. Each kind of card has a template of its own.</summary>
    public abstract partial class PlayerCardUI : UIBase
    {
        /// <summary>The kind of card that this object was made for.</summary>
        [Authored] public int cardKind;
        public PlayerBase? playerBase { get; protected set; }
        public Action<PlayerBase?>? onClickCard { get; set; }

        public static PlayerBase? GetPlayerBase(int playerTID) => PlayerFactory.BuildNewCard(playerTID);

        public virtual void Apply(int playerTID)
        {
            if (GetPlayerBase(playerTID) is { } card) Apply(card);
        }

        public virtual void Apply(PlayerBase? pBase) => playerBase = pBase ?? playerBase;
        public virtual void SetSelected(bool isActive, Card.SelectType type) { }
        public virtual void SetAddRating(bool bActive, int rating, int stringID) { }
        public virtual void SetRaycast(bool isRaycast) { }

        /// <summary>
        /// The side of a card that is part of a larger widget must let touches through to it. Its button is disabled too,
        /// because a button takes touches even without a picture.
        /// </summary>
        protected static void TakeTouches(Image? picture, bool value)
        {
            if (picture == null) return;
            picture.Touchable = value;
            if (picture.Object.GetAbove<Control>() is { } button) button.Enabled = value;
        }

        public virtual void SetActiveCard(bool bActive) => SetActive(bActive);
    }

    /// <summary>A side of a card that has its own template for each kind.</summary>
    public interface ICardFace
    {
        static abstract string GetTemplateName(int cardKind);
    }
}

namespace Ballclub.Card
{
    public enum SelectType { None, Select, Enable }
}
