using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>A tap on it cracks an egg over the griddle, for whoever waits at the counter.</summary>
public sealed class DinerEggBowl : Component, IPointerDown
{
    const float CrackSeconds = 1;

    public required SceneObject crackedEgg;
    public required DinerCookingEgg cookingEgg;
    public required DinerHint hint;
    public required DinerSoundBank Sounds;

    /// <summary>There is an egg on the griddle already.</summary>
    public event Action? Refused;

    /// <summary>None while nobody waits for an egg.</summary>
    public DinerCustomer? Customer { get; private set; }

    /// <summary>Somebody stands at the counter.</summary>
    public void CookFor(DinerCustomer customer)
    {
        Customer = customer;
        hint.Show();
    }

    /// <summary>They have got their egg.</summary>
    public void Rest() => Customer = null;

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        if (Customer != null && !cookingEgg.IsOnGriddle)
            Run(Crack(Customer));
        else
            Refused.Raise();
    }

    IEnumerator<Wait> Crack(DinerCustomer customer)
    {
        hint.Hide();
        cookingEgg.Reserve();
        Sounds.PlayCrackEgg();
        Sounds.Praise();
        crackedEgg.SetActive(true);
        crackedEgg.Scaled(0.4f);
        Tween.Scale(crackedEgg, 1, CrackSeconds / 2).Ease(Ease.OutBack);
        yield return Wait.Seconds(CrackSeconds);
        crackedEgg.SetActive(false);
        cookingEgg.StartCooking(customer.WantOverEasy);
    }
}
