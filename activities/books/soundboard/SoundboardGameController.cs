using Engine;

namespace QUIB.Activities.SoundBoard;

public sealed class SoundboardGameController : Component
{
    /// <summary>Opens its group at the start, as if a child had tapped it.</summary>
    public Button? firstCategoryButton;

    protected override void OnStart() => firstCategoryButton?.Click();
}
