using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// One living figure: its pose, its skin, and how it is drawn. The origin is the ground between its feet, y down.
/// </summary>
public sealed class Skeleton
{
    /// <summary>What a slot wears that shows no picture: <c>Wear("shadow", Skeleton.Nothing)</c> for a figure in a car.</summary>
    public const string Nothing = "none";

    const float MaxSwing = 0.7f;
    const float MaxStretch = 0.12f;

    // What has turned so far to the side that only its edge would show, such as the far cheek, is left out.
    const float HiddenFacing = 0.22f;

    readonly SkeletonData data;
    readonly Rig rig;
    readonly float[] channels;

    // As the clips alone would have it.
    readonly float[] posed;
    readonly Gaze? gaze;
    readonly string[] pictures;
    readonly Matrix3x2[] bones;
    readonly Vector2[] tips;
    readonly Vector2[] tipSpeeds;
    readonly Dictionary<int, string> worn = [];
    readonly int[] order;
    readonly float[] facing;
    readonly SkeletonMesh mesh = new();
    bool tipsHang;

    public Skeleton(SkeletonData data)
    {
        this.data = data;
        rig = data.Rig;
        posed = channels = new float[rig.ChannelCount];
        if (rig.Gaze is { } gazeBones)
            (channels, gaze) = (new float[posed.Length], new(rig, gazeBones));
        pictures = [.. rig.Slots.Select(slot => slot.Shown)];
        bones = new Matrix3x2[rig.Bones.Count];
        tips = new Vector2[bones.Length];
        tipSpeeds = new Vector2[bones.Length];
        facing = new float[bones.Length];
        order = [.. Enumerable.Range(0, pictures.Length)];
        State = new(data);
        Pose(0);
    }

    public SkeletonData Data => data;
    public AnimationState State { get; }

    /// <summary>Width and height among the other characters, in units of the drawings.</summary>
    public Vector2 NativeSize => rig.Box * data.Size;

    public string Skin { get; private set; } = SkeletonData.DefaultSkin;

    /// <exception cref="ArgumentException">The character has no such skin; it keeps the one it wears.</exception>
    public void SetSkin(string name) =>
        Skin = data.HasSkin(name) ? name : throw new ArgumentException($"{data.Name} has no skin \"{name}\".");

    public bool HasSkin(string name) => data.HasSkin(name);

    /// <summary>
    /// Takes what one slot wears from another skin, such as only the hat of "Winter"; <see cref="Nothing"/> leaves it bare, and
    /// null gives it back to the figure's own skin.
    /// </summary>
    /// <exception cref="ArgumentException">There is no such slot or skin; nothing has changed.</exception>
    public void Wear(string slot, string? skin)
    {
        var index = rig.FindSlot(slot);
        if (index < 0)
            throw new ArgumentException($"{data.Name} has no slot \"{slot}\".");
        if (skin is null)
            worn.Remove(index);
        else
            worn[index] = skin == Nothing || data.HasSkin(skin)
                ? skin
                : throw new ArgumentException($"{data.Name} has no skin \"{skin}\".");
    }

    /// <summary>Wears all that another skin has pictures for, as a coat brings its sleeves along.</summary>
    /// <exception cref="ArgumentException">The character has no such skin; nothing has changed.</exception>
    public void PutOn(string skin)
    {
        if (!data.HasSkin(skin))
            throw new ArgumentException($"{data.Name} has no skin \"{skin}\".");
        foreach (var slot in data.SlotsOf(skin))
            worn[slot] = skin;
    }

    /// <summary>Gives back to the figure's own skin what is still worn of another one.</summary>
    public void TakeOff(string skin)
    {
        foreach (var slot in data.SlotsOf(skin))
        {
            if (worn.GetValueOrDefault(slot) == skin)
                worn.Remove(slot);
        }
    }

    /// <summary>What falls on the figure from a side; null for the even light of day.</summary>
    public SideLight? Light { get; set; }

    /// <summary>
    /// What the figure looks at while its clips leave the eyes free, seen from the ground between the feet; null for nothing.
    /// </summary>
    public Vector2? LooksAt { get; set; }

    /// <summary>Whether it has eyes that can follow something.</summary>
    public bool CanLook => gaze is not null;

    /// <summary>Where a bone is now, seen from the ground between the feet; null when there is none of that name.</summary>
    public Matrix3x2? Find(string bone) => rig.FindBone(bone) is >= 0 and var index ? bones[index] : null;

    /// <summary>Lets time pass. False when the figure stood still.</summary>
    public bool Update(float seconds)
    {
        if (seconds == 0 || State.IsEmpty)
            return false;
        State.Update(seconds);
        Pose(seconds);
        return true;
    }

    /// <summary>A second figure that looks the same and plays the same.</summary>
    public Skeleton Copy()
    {
        var copy = new Skeleton(data) { Skin = Skin };
        foreach (var (slot, skin) in worn)
            copy.worn[slot] = skin;
        posed.CopyTo(copy.posed, 0);
        pictures.CopyTo(copy.pictures, 0);
        copy.State.Follow(State);
        copy.Pose();
        return copy;
    }

    /// <summary>Takes the pose that the tracks ask for now, without any time passing.</summary>
    public void Pose() => Pose(0);

    /// <summary>Stands in its pose at once instead of easing over from the one before, as after a time out of sight.</summary>
    public void Settle()
    {
        State.SkipBlend();
        tipsHang = false;
        Pose();
    }

    void Pose(float seconds)
    {
        State.Apply(posed, pictures);
        if (gaze is not null)
        {
            gaze.Follow(LooksAt - bones[rig.Gaze!.Head].Translation, State, seconds);
            posed.CopyTo(channels, 0);
            gaze.Apply(channels);
        }
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = rig.Bones[i];
            var local = Local(i, bone);
            var parent = bone.Parent < 0 ? Matrix3x2.Identity : bones[bone.Parent];
            bones[i] = local * parent;
            if (bone.Spring is { } spring)
                bones[i] = Swing(i, spring, bone.Stiffness, seconds) * bones[i];
        }

        tipsHang |= seconds > 0;
    }

    Matrix3x2 Local(int index, Bone bone)
    {
        var at = index * (int)BoneChannel.Count;
        var place = data.Joints[index] - (bone.Parent < 0 ? Vector2.Zero : data.Joints[bone.Parent]);
        place += new Vector2(channels[at + (int)BoneChannel.X], channels[at + (int)BoneChannel.Y]);
        var size = new Vector2(1 + channels[at + (int)BoneChannel.WidthChange], 1 + channels[at + (int)BoneChannel.HeightChange]);
        if (bone is { Depth: { } depth, Parent: >= 0 })
        {
            var above = bone.Parent * (int)BoneChannel.Count;
            var turn = channels[above + (int)BoneChannel.Turn];
            facing[index] = depth > 0 ? MathF.Cos(MathF.Atan2(place.X, depth) + float.DegreesToRadians(turn)) : 1;
            (place.X, var width) = Around(place.X, depth, turn);
            (place.Y, var height) = Around(place.Y, depth, channels[above + (int)BoneChannel.Nod]);
            size *= new Vector2(width, height);
        }

        return Matrix3x2.CreateScale(size)
            * Matrix3x2.CreateRotation(float.DegreesToRadians(channels[at + (int)BoneChannel.Angle]))
            * Matrix3x2.CreateTranslation(place);
    }

    /// <summary>Where something that stands out of a ball goes when the ball turns, and how narrow it then looks.</summary>
    static (float Place, float Narrowing) Around(float place, float depth, float degrees)
    {
        if (degrees == 0)
            return (place, 1);
        var angle = float.DegreesToRadians(degrees);
        var (sine, cosine) = MathF.SinCos(angle);
        var narrowing = 0.5f + 0.5f * cosine;
        if (depth > 0)
        {
            // What sits near the ball's edge is treated as if it faced forward more than it does, or it would vanish.
            var facing = Math.Clamp(MathF.Atan2(place, depth), -0.7f, 0.7f);
            narrowing = Math.Clamp(MathF.Cos(facing + angle) / MathF.Cos(facing), 0.35f, 1.1f);
        }

        return (place * cosine + depth * sine, narrowing);
    }

    /// <summary>
    /// Lets the tip of a bone trail behind its joint like something soft: the bone swings, and grows longer or shorter.
    /// </summary>
    Matrix3x2 Swing(int index, Vector2 spring, float stiffness, float seconds)
    {
        var rest = Vector2.Transform(spring, bones[index]);
        if (!tipsHang || Vector2.DistanceSquared(tips[index], rest) > 150 * 150)
        {
            tips[index] = rest;
            tipSpeeds[index] = Vector2.Zero;
            return Matrix3x2.Identity;
        }

        var damping = 0.5f * MathF.Sqrt(stiffness);
        tipSpeeds[index] += ((rest - tips[index]) * stiffness - tipSpeeds[index] * damping) * seconds;
        tips[index] += tipSpeeds[index] * seconds;
        var from = rest - bones[index].Translation;
        var lag = (tips[index] - rest) / from.LengthSquared();
        var angle = Math.Clamp(MathF.Atan(from.X * lag.Y - from.Y * lag.X), -MaxSwing, MaxSwing);
        var stretch = Math.Clamp(Vector2.Dot(from, lag), -MaxStretch, MaxStretch);
        var along = Vector2.Normalize(spring);
        return new Matrix3x2(1 + stretch * along.X * along.X, stretch * along.X * along.Y,
            stretch * along.X * along.Y, 1 + stretch * along.Y * along.Y, 0, 0) * Matrix3x2.CreateRotation(angle);
    }

    /// <summary>
    /// Draws the figure with its feet at the canvas's origin; scale tells how many pixels one of its units takes.
    /// </summary>
    public void Draw(SKCanvas canvas, SKColor tint, float scale = 1)
    {
        Shape(tint);
        DrawShape(canvas, tint, scale);
    }

    /// <summary>Lays out all parts for the present pose; answers the area that they take.</summary>
    internal SKRect Shape(SKColor tint)
    {
        mesh.Clear();
        mesh.Light = Light;
        SortSlots();
        foreach (var slot in order)
        {
            var skin = worn.GetValueOrDefault(slot) ?? Skin;
            if (skin == Nothing)
                continue;
            var picture = data.Wearing(skin, slot, pictures[slot]);
            var alpha = rig.Slots[slot].Alpha + channels[rig.Channel(slot, SlotChannel.Alpha)];
            if (rig.Bones[rig.Slots[slot].Bone].Depth is not null)
                alpha *= Math.Clamp((facing[rig.Slots[slot].Bone] - HiddenFacing) / 0.15f, 0, 1);
            if (picture is null || alpha <= 0)
                continue;
            Add(slot, picture, tint.WithAlpha((byte)(255 * MathF.Min(1, alpha))));
        }

        return mesh.Bounds;
    }

    internal void DrawShape(SKCanvas canvas, SKColor tint, float scale)
    {
        if (tint.Alpha == 0)
            return;
        // Parts overlap, so a figure that fades must fade as one picture.
        var fading = tint.Alpha < 255;
        if (fading)
        {
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha(tint.Alpha) };
            canvas.SaveLayer(mesh.Bounds, layer);
        }

        if (data.AtlasFor(canvas, scale) is { } atlas)
            mesh.Draw(canvas, atlas);
        if (fading)
            canvas.Restore();
    }

    /// <summary>
    /// Slots are drawn as the rig lists them, unless a clip moves one. They are nearly in order from the frame before.
    /// </summary>
    void SortSlots()
    {
        for (var i = 1; i < order.Length; i++)
        {
            var slot = order[i];
            var place = Place(slot);
            var at = i;
            for (; at > 0 && Place(order[at - 1]) > place; at--)
                order[at] = order[at - 1];
            order[at] = slot;
        }

        float Place(int slot) => slot + channels[rig.Channel(slot, SlotChannel.Order)];
    }

    void Add(int index, SkeletonData.Picture picture, SKColor colour)
    {
        var slot = rig.Slots[index];
        var (from, to) = (data.Joints[slot.Bone], data.Joints[slot.End]);
        switch (slot.Shape)
        {
            case SlotShape.Stiff:
                mesh.AddStiff(picture, colour, Matrix3x2.CreateTranslation(-from) * bones[slot.Bone]);
                break;
            case SlotShape.Bending:
                mesh.AddBending(picture, colour, from, to, bones[slot.Bone], bones[slot.End]);
                break;
            case SlotShape.Limb:
                var bow = slot.Bow + channels[rig.Channel(index, SlotChannel.Bow)];
                mesh.AddLimb(picture, colour, from, slot.Length, bow, bones[slot.Bone].Translation, bones[slot.End].Translation);
                break;
        }
    }
}
