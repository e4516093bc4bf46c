/*
 * Builds the number keys in two rows, shows a pressed number for a second and passes it on. A
 * press runs from the key to NumberEntered, which fills the receipt and raises OnButtonClick;
 * HideReciept later hides it and raises OnAnimationFinish.
 */
using System.Globalization;
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>The register with its six keys. It shows the number that was pressed; others say whether it is right.</summary>
public sealed class ShoppingCheckout : Component
{
    /// <summary>The highest number on a key.</summary>
    public const int Keys = 6;

    const int KeysInRow = 3;
    const float SecondsToRead = 1;

    readonly List<ShoppingChckoutButton> mNumberButtons = [];

    public required Text recieptText;
    public required Image cashRegisterImage;
    public required SceneObject keyboardGrid;
    public required SceneObject keyboardGrid2;
    public required Blueprint numberButtonBlueprint;

    /// <summary>The one for key 1 comes first.</summary>
    public required IReadOnlyList<Sprite?> numberButtonBackgrounds;

    public event Action<int>? OnButtonClick;

    /// <summary>The number is gone again.</summary>
    public event Action? OnAnimationFinish;

    protected override void OnCreate()
    {
        for (var number = 1; number <= Keys; number++)
        {
            var key = numberButtonBlueprint.CopyTo<ShoppingChckoutButton>(number <= KeysInRow ? keyboardGrid : keyboardGrid2);
            key.Object.Name = "Key " + number;
            // Pictures count from 0, so key 4 takes index 3, and the list needs at least six
            // entries.
            key.InitWithNumber(number, numberButtonBackgrounds[number - 1]);
            key.OnButtonClick += NumberEntered;
            mNumberButtons.Add(key);
        }
    }

    /// <summary>
    /// This raises OnAnimationFinish too, so listeners can hear it without a press before.
    /// </summary>
    protected override void OnEnable() => HideReciept();

    public void NumberEntered(int number)
    {
        recieptText.Content = number.ToString(CultureInfo.InvariantCulture);
        recieptText.Object.SetActive(true);
        // A new press starts the second anew: after presses at 0 and 0.8 seconds the number goes
        // at 1.8, not at 1.
        CancelDelay(nameof(HideReciept));
        Delay(SecondsToRead, HideReciept);
        OnButtonClick.Raise(number);
    }

    public void HideReciept()
    {
        recieptText.Object.SetActive(false);
        OnAnimationFinish.Raise();
    }

    /// <summary>
    /// Null keeps the present picture.
    /// </summary>
    public void SetImageSprite(Sprite? sprite) => cashRegisterImage.Sprite = sprite ?? cashRegisterImage.Sprite;

    /// <summary>
    /// Takes 1 to 6, and only after OnCreate has made the keys.
    /// </summary>
    public SceneObject GetKey(int number) => mNumberButtons[number - 1].Object;
}
