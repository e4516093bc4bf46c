using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Memory;

/// <summary>One card on the table. It can be turned over, and touched only while it lies face down.</summary>
public sealed class CardButtonUI : Component, IPointerClick
{
    const float HalfTurnSeconds = 0.2f;
    const float Lift = 1.12f;
    const float HopSeconds = 0.18f;
    const float HopScale = 1.16f;
    const float ShakeSeconds = 0.09f;
    const float ShakeAngle = 6;

    static readonly Colour FoundColour = "#ffe9a3";

    Tween? turn;
    Tween? lift;

    /// <summary>What turns; the card's own object stays in its place.</summary>
    public required SceneObject body;

    public required Image cardImage;
    public required Image cardBackground;
    public required Button button;

    public int matchingID;

    /// <summary>The back of the card.</summary>
    public Sprite? mBgSprite;

    /// <summary>The paper that the picture is on.</summary>
    public Sprite? mFgSprite;

    /// <summary>Carries the <see cref="matchingID"/> and the card, before it turns.</summary>
    public event Action<int, CardButtonUI>? CardClicked;

    /// <summary>A finger has touched a card that cannot be turned now.</summary>
    public static Signal cardTouched = new();

    /// <summary>The card lies face up.</summary>
    public event Action<CardButtonUI>? OnCardReveal;

    /// <summary>The card lies face down again.</summary>
    public event Action<CardButtonUI>? OnCardHidden;

    public void Init(CardButton template, Sprite? bg, Sprite? fg)
    {
        cardImage.Sprite = template.sprite;
        (mBgSprite, mFgSprite, matchingID) = (bg, fg, template.id);
        button.Clicked += HandleClick;
        button.IsInteractable = false;
        ShowSide(isFace: false);
        RefreshCard();
    }

    public void HandleClick()
    {
        CardClicked.Raise(matchingID, this);
        Reveal();
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (button.IsInteractable)
            return;
        Burst.At(Object, pointer.World, Burst.Touch);
        cardTouched.Raise();
    }

    public void Reveal() => Turn(ShowResult);

    public void TurnBack() => Turn(HideResult);

    public void ShowCardFace()
    {
        button.IsInteractable = false;
        ShowSide(isFace: true);
    }

    /// <summary>Lets go of a finger that still lies on the card.</summary>
    public void RefreshCard()
    {
        Object.SetActive(false);
        Object.SetActive(true);
    }

    /// <summary>Its partner is found: the card hops, and keeps a golden paper.</summary>
    public void Celebrate()
    {
        Tween.Scale(body, HopScale, HopSeconds).Ease(Ease.OutQuad);
        Tween.Scale(body, 1, HopSeconds * 2).After(HopSeconds).Ease(Ease.OutBounce);
        Tween.Colour(cardBackground, FoundColour, HopSeconds * 3);
    }

    /// <summary>Shakes its head.</summary>
    public void Decline()
    {
        Tween.RotateTo(cardImage.Object, ShakeAngle, ShakeSeconds / 2);
        Tween.RotateTo(cardImage.Object, -ShakeAngle, ShakeSeconds).After(ShakeSeconds / 2).PingPong(1);
        Tween.RotateTo(cardImage.Object, 0, ShakeSeconds / 2).After(ShakeSeconds * 2.5f);
    }

    /// <summary>Lifts the card and turns it until only its edge shows. A turn that is still under way gives up.</summary>
    void Turn(Action showOtherSide)
    {
        button.IsInteractable = false;
        RefreshCard();
        turn?.Cancel();
        lift?.Cancel();
        turn = Tween.RotateTo(body, new Vector3(0, 90, 0), HalfTurnSeconds).Ease(Ease.InSine).OnComplete(showOtherSide);
        lift = Tween.Scale(body, Lift, HalfTurnSeconds).Ease(Ease.OutSine);
    }

    void ShowResult()
    {
        ShowCardFace();
        LayDown(RotateFinished);
    }

    void HideResult()
    {
        ShowSide(isFace: false);
        button.IsInteractable = false;
        RefreshCard();
        LayDown(Hidden);
    }

    void LayDown(Action landed)
    {
        turn = Tween.RotateTo(body, Vector3.Zero, HalfTurnSeconds).Ease(Ease.OutSine).OnComplete(landed);
        lift = Tween.Scale(body, 1, HalfTurnSeconds).Ease(Ease.InSine);
    }

    void RotateFinished() => OnCardReveal.Raise(this);

    void Hidden()
    {
        button.IsInteractable = true;
        OnCardHidden.Raise(this);
    }

    void ShowSide(bool isFace)
    {
        cardImage.Enabled = isFace;
        cardBackground.Sprite = isFace ? mFgSprite : mBgSprite;
    }
}
