using Engine;

namespace QUIB.Activities.Cake;

/// <summary>
/// Streaks in a bowl of batter that a spoon winds up to a spiral: what lies on its way is carried along, the middle and the rim
/// lag behind, and everything runs on a little when the spoon rests.
/// </summary>
public sealed class BatterStreaks : Component
{
    const int Side = 160;
    const int Rings = 80;
    const int Steps = 256;

    /// <summary>Where the spoon goes, as a part of the way from the middle to the rim, and how far it reaches.</summary>
    const float SpoonWay = 0.55f;
    const float SpoonReach = 0.42f;

    /// <summary>The share of its speed that the batter loses in a second.</summary>
    const float Thickness = 3.2f;

    const float StillBelow = 2;

    /// <summary>Degrees between spoon and rim from which on the batter turns as one: finer streaks would only flicker.</summary>
    const float MostWound = 620;

    readonly float[] carried = new float[Rings + 1];
    readonly byte[] streaks = new byte[(Rings + 1) * Steps];
    readonly Texture texture = Texture.Create(Side, Side);

    /// <summary>In degrees a second, where the spoon goes.</summary>
    float speed;

    float stirred;

    /// <summary>Shows them; its colour is theirs.</summary>
    public required Image image;

    /// <summary>How many streaks begin at the rim.</summary>
    public int Count = 3;

    /// <summary>Turns the batter by so much on the spoon's way, against the clock.</summary>
    public void Stir(float degrees) => stirred += degrees;

    /// <summary>Something new lies on the batter: the streaks begin as blots again.</summary>
    public void BeginAnew()
    {
        Array.Clear(carried);
        Show();
    }

    protected override void OnCreate()
    {
        for (var ring = 0; ring <= Rings; ring++)
        {
            var way = (float)ring / Rings;
            // Soft at the rim, and even in the middle, where all streaks meet.
            var edge = Math.Clamp((1 - way) * 8, 0, 1) * Math.Clamp(way * 5, 0.35f, 1);
            for (var step = 0; step < Steps; step++)
            {
                var angle = step * MathF.Tau / Steps;
                var wave = MathF.Sin(Count * angle + 4 * way) + 0.55f * MathF.Sin((Count + 2) * angle - 9 * way);
                streaks[ring * Steps + step] = (byte)(255 * edge * Math.Clamp(wave * 1.4f, 0, 1));
            }
        }
        image.Sprite = new(texture);
        Show();
    }

    protected override void OnDestroy() => texture.Destroy();

    protected override void OnFrame()
    {
        if (stirred == 0 && speed == 0)
            return;
        var way = stirred != 0 ? stirred : speed * Game.StepSeconds;
        speed = stirred != 0
            ? float.Lerp(speed, stirred / Game.StepSeconds, 0.3f)
            : speed * (1 - Thickness * Game.StepSeconds);
        stirred = 0;
        if (MathF.Abs(speed) < StillBelow)
            speed = 0;
        var wound = carried[(int)(SpoonWay * Rings)] - carried[Rings];
        var slips = wound * way > 0 ? MathF.Max(0, 1 - MathF.Abs(wound) / MostWound) : 1;
        for (var ring = 0; ring <= Rings; ring++)
        {
            var off = ((float)ring / Rings - SpoonWay) / SpoonReach;
            carried[ring] += way * float.Lerp(1, MathF.Exp(-off * off), slips);
        }
        Show();
    }

    void Show()
    {
        const float Middle = (Side - 1) / 2f;
        var pixels = texture.Pixels;
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                var (right, up) = (x - Middle, y - Middle);
                var ring = MathF.Sqrt(right * right + up * up) / Middle * Rings;
                var at = (y * Side + x) * 4;
                pixels[at] = pixels[at + 1] = pixels[at + 2] = 255;
                pixels[at + 3] = ring >= Rings ? (byte)0 : At(ring, MathF.Atan2(up, right));
            }
        }
        texture.Apply();
    }

    byte At(float ring, float angle)
    {
        var inner = (int)ring;
        var turned = float.Lerp(carried[inner], carried[inner + 1], ring - inner);
        var step = (int)((angle / MathF.Tau - turned / 360) * Steps);
        return streaks[inner * Steps + (step & Steps - 1)];
    }
}
