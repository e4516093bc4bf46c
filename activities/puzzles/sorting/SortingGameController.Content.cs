/*
 * Carries a sorting record into the scene before the first round is drawn. LoadGame calls
 * LoadContent, which dresses the chests and fills the four sprite lists from which
 * CreateRandomEntries and ChooseRounds then make the rounds. It also sets the grey mode, the
 * figures and the sounds. LoadSounds decides when PlayIntroVO is raised: at once, or when the
 * fetch of the record's own greeting calls back.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>What the activity's record brings: pictures, sounds, and who looks on.</summary>
public sealed partial class SortingGameController
{
    /// <summary>Before the hand gives away which colour a thing has lost.</summary>
    const float SecondsToRemember = 14;

    void LoadContent(GameTemplateSortingObject record)
    {
        redSprites = Dress(redTarget, record.redChestClosed, record.redChestOpen, record.redChestShadow, record.redItems);
        greenSprites = Dress(greenTarget, record.greenChestClosed, record.greenChestOpen, record.greenChestShadow,
            record.greenItems);
        blueSprites = Dress(blueTarget, record.blueChestClosed, record.blueChestOpen, record.blueChestShadow, record.blueItems);
        yellowSprites = Dress(yellowTarget, record.yellowChestClosed, record.yellowChestOpen, record.yellowChestShadow,
            record.yellowItems);

        ContentPictures.Fetch(record.activityBackground, backgroundImage);
        // Width over height, so 1600 by 900 gives about 1.78. Without a sprite or a fitter the
        // ratio stays as it was.
        if (backgroundImage.Sprite is { } background && backgroundImage.Get<AspectFitter>() is { } fitter)
            fitter.Ratio = background.Size.X / background.Size.Y;
        ContentPictures.Fetch(record.bigChestImage, foregroundChestImage);
        isWashedOut = record.isWashedOut;
        // LoadGame reads TimeBeforeTutorial only after this, when it sets up the guide, so the 14
        // seconds replace the usual 5 in time.
        if (isWashedOut)
            TimeBeforeTutorial = SecondsToRemember;

        ShowCharacters(record);
        LoadSounds(record);
    }

    static List<Sprite> Dress(SortingGameChest chest, string closed, string open, string shadow, List<string> items)
    {
        ContentPictures.Fetch(closed, chest.chestClosedImage);
        ContentPictures.Fetch(open, chest.chestOpenImage);
        ContentPictures.Fetch(shadow, chest.chestShadowImage);
        // OfType drops the nulls: five addresses of which two give no sprite leave three things.
        // The list is a new one, and CreateRandomEntries may add repeats to it.
        return [.. items.Select(ContentPictures.FetchSprite).OfType<Sprite>()];
    }

    void ShowCharacters(GameTemplateSortingObject record)
    {
        if (record.foregroundCharacter != "")
        {
            // Exactly the figures of that name are shown; a name that none of them has hides them
            // all.
            foreach (var (name, character) in foregroundCharacters)
                character.SetActive(name == record.foregroundCharacter);
        }
        if (record.backgroundCharacter == "")
            return;
        // Those in the background are only places, in which the record's picture appears.
        var picture = record.backgroundCharacter.Contains("template")
            ? ContentPictures.FetchSprite(record.backgroundCharacterTemplateImage)
            : null;
        foreach (var (name, character) in backgroundCharacters)
        {
            // Without a picture every place is hidden, even the one whose name matches. That is
            // also the outcome for a name without "template" in it.
            character.SetActive(name == record.backgroundCharacter && picture != null);
            if (character.ActiveSelf)
                character.Get<Image>()!.Sprite = picture;
        }
    }

    void LoadSounds(GameTemplateSortingObject record)
    {
        // Empty addresses go first, so that the random choice below cannot land on one.
        var greetings = record.activityStartVO.FindAll(address => address != "");
        // With no bank to hold a clip, or no clip to put in it, there is nothing to wait for.
        // Otherwise one greeting is drawn, from index 0 to 2 if there are three.
        if (soundBank == null || greetings.Count == 0)
            PlayIntroVO.Raise();
        else
            ContentSounds.Fetch(greetings[Game.Chance.Next(greetings.Count)], soundBank.VOintroOverride,
                () => PlayIntroVO.Raise());
        if (soundBank == null)
            return;

        // These fetches have no callback, so nothing here waits for a chest's sounds.
        ContentSounds.Fetch(record.yellowChestFailAudio, soundBank.yellowChestFailVO);
        ContentSounds.Fetch(record.yellowChestSuccessAudio, soundBank.yellowChestSuccessVO);
        ContentSounds.Fetch(record.yellowChestHoverAudio, soundBank.yellowChestHoverSound);
        ContentSounds.Fetch(record.blueChestFailAudio, soundBank.blueChestFailVO);
        ContentSounds.Fetch(record.blueChestSuccessAudio, soundBank.blueChestSuccessVO);
        ContentSounds.Fetch(record.blueChestHoverAudio, soundBank.blueChestHoverSound);
        ContentSounds.Fetch(record.redChestFailAudio, soundBank.redChestFailVO);
        ContentSounds.Fetch(record.redChestSuccessAudio, soundBank.redChestSuccessVO);
        ContentSounds.Fetch(record.redChestHoverAudio, soundBank.redChestHoverSound);
        ContentSounds.Fetch(record.greenChestFailAudio, soundBank.greenChestFailVO);
        ContentSounds.Fetch(record.greenChestSuccessAudio, soundBank.greenChestSuccessVO);
        ContentSounds.Fetch(record.greenChestHoverAudio, soundBank.greenChestHoverSound);
    }
}
