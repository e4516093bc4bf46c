/*
 * Puts six facts about the computer into texts on creation, and copies them as plain lines on
 * request. SetText and GetText put up with a missing textbox, so a page may leave some out. After
 * copying, the button reads "Copied" until SayCopy puts its label back, either CopiedSeconds later
 * or when the page is next enabled.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Shows what the computer says about itself, and copies it for a parent who asks for help.</summary>
public sealed class DeviceInformationManagerController : Component
{
    const float CopiedSeconds = 2;

    public Text? ModelNumber;
    public Text? OS;
    public Text? ProcessorType;
    public Text? ProcessorCount;
    public Text? GraphicsDeviceType;
    public Text? SystemMemorySize;
    public Text? copyButtonText;
    public ConfigurationSceneController? sceneController;

    /// <summary>The page to return to.</summary>
    public required SceneObject previousMenu;

    /// <summary>
    /// The textboxes have to be set before this runs, as nothing fills them later.
    /// </summary>
    protected override void OnCreate()
    {
        SetText(ModelNumber, Computer.Model);
        SetText(OS, Computer.System);
        SetText(ProcessorType, Computer.Processor);
        SetText(ProcessorCount, Environment.ProcessorCount.ToString());
        SetText(GraphicsDeviceType, Computer.Graphics);
        SetText(SystemMemorySize, Computer.DescribeMemory(Computer.MemoryMegabytes));
    }

    protected override void OnEnable() => SayCopy();

    public void HandleCancelButton() => sceneController.OrNone()?.ShowMenu(previousMenu);

    public void HandleCopyButton()
    {
        // Reads the texts back from the page. GetText ends each with a line break, and the version
        // closes the message without one.
        Computer.CopyText?.Invoke("Model:---------------" + GetText(ModelNumber)
            + "OS:------------------" + GetText(OS)
            + "Proc Type:-----------" + GetText(ProcessorType)
            + "Proc Count:----------" + GetText(ProcessorCount)
            + "Graph Device Type:---" + GetText(GraphicsDeviceType)
            + "RAM Size:------------" + GetText(SystemMemorySize)
            + GetVersionString());
        SetText(copyButtonText, "Copied");
        // Without this, a second press would have its "Copied" cut short by the delay of the
        // first.
        CancelDelays();
        Delay(CopiedSeconds, SayCopy);
    }

    public void SetText(Text? textbox, string data)
    {
        if (textbox.Exists())
            textbox.Content = data;
    }

    /// <summary>
    /// A missing textbox gives just the line break, so the next heading still starts on its own
    /// line.
    /// </summary>
    public string GetText(Text? textbox) => textbox.OrNone()?.Content + "\n";

    public string GetVersionString() => "Version:-----------" + AppVersionDisplay.Version;

    void SayCopy() => SetText(copyButtonText, "Copy");
}
