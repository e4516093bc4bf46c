/*
 * Builds the gallery's objects under one canvas: a scroll view with a row for tile holders, a
 * layer for the friends, page buttons and a blocker. AddTo hands these parts to a
 * ZuveDedodivListController and attaches it last. The tiles come when its UpdateData makes them
 * from the blueprints given here.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the strip of tiles with its page buttons, and those who wait at its ends.</summary>
public static class GalleryStrip
{
    const float TileWidth = 490;
    const float TileHeight = 422;
    const float RowStep = 460;
    const float TileGap = 40;
    const float FriendWidth = 370;

    /// <summary>
    /// Both holders stand on the same lower edge and AddItem hangs each tile from the upper one, so
    /// the extra 460 lifts the upper row.
    /// </summary>
    static readonly Blueprint UpperHolder = new("Upper Row", it => it.Sized(TileWidth, TileHeight + RowStep));
    static readonly Blueprint LowerHolder = new("Lower Row", it => it.Sized(TileWidth, TileHeight));

    public static ZuveDedodivListController AddTo(SceneObject canvas)
    {
        var strip = canvas.Child("Strip").Stretched();
        strip.Transform.Pivot = new(0, 0.5f);
        // SetLength sets the width once the tiles stand. The spacing is -225, so holders begin 265
        // apart and those of one row 530: a tile and its gap.
        var content = strip.Child("Tiles").At(Anchor.BottomLeft, 0, 40).Sized(0, TileHeight + RowStep).With<Row>(row =>
        {
            // The lower row stands half a tile further right.
            row.Spacing = (TileGap - TileWidth) / 2;
            // Puts the middle of the first tile at the resting place of the unscrolled strip:
            // 367.5 - 245 = 122.5.
            row.Padding = new() { Left = ZuveDedodivListController.RestingPlace - TileWidth / 2 };
            row.Alignment = Anchor.BottomLeft;
        });
        strip.With<ZuveDedodivScrollRect>(scroll => scroll.IsVertical = false);
        var friends = canvas.Child("Friends").Stretched();
        strip.With<TouchGreeting>(greeting =>
            (greeting.friends, greeting.sound) = (friends, friends.Sound("games/pop")));
        Friend(content, friends, "Zorla", x: 185, height: 390);

        // Kelto's x of 2300 lasts only until SetLength moves the place beside the last tile of the
        // lower row.
        var list = new ZuveDedodivListController
        {
            itemPrefab = GalleryTile.Blueprint,
            itemParentPrefabs = [UpperHolder, LowerHolder],
            contentParent = content,
            usePagination = true,
            trailingObject = Friend(content, friends, "Kelto", x: 2300, height: 300),
        };
        list.previousButton = PageButton(canvas, "Prev", Anchor.Left, "ui/button/previous", list.PageBackward);
        list.nextButton = PageButton(canvas, "Next", Anchor.Right, "ui/button/next", list.PageForward);
        canvas.Child("Blocker").Stretched().Touchable().Off();
        // OnCreate looks up the scroll view and the Blocker, so both must exist by now.
        canvas.With(list);
        return list;
    }

    /// <summary>Somebody who stands beside the tiles and hurries after them when they move.</summary>
    static SceneObject Friend(SceneObject content, SceneObject friends, string name, float x, float height)
    {
        var place = content.Child(name + "'s Place").With<LayoutElement>(element => element.IsIgnored = true)
            .Sized(FriendWidth, height);
        (place.Transform.AnchorMin, place.Transform.AnchorMax) = (Vector2.Zero, Vector2.Zero);
        place.At(x, height / 2 - 10);
        var friend = friends.Child(name).Sized(FriendWidth, height).Greets(name).With<RestsOutsideScreen>();
        place.With<GalleryForegroundLagger>(lagger => lagger.laggedObject = friend);
        return place;
    }

    /// <summary>
    /// Scale 0 matches showsPrevious and showsNext, which start as false: Switch scales a button
    /// only when that changes.
    /// </summary>
    static Button PageButton(SceneObject canvas, string name, Anchor side, string picture, Action press) =>
        canvas.Child(name).At(side, side == Anchor.Left ? 16 : -16, -70).Sized(132, 132).Scaled(0).Picture(picture).OnTap(press)
            .Get<Button>()!;
}
