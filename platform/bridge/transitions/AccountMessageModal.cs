using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A piece of text with a button in the middle of it.</summary>
public readonly record struct AccountInlineMessage(
    string? LinkTxt1 = null, string? InlineBtnTxt = null, string? LinkTxt2 = null, string? Message2Txt = null,
    Action? InlineBtnAction = null);

/// <summary>Tells something in words and goes when it is confirmed.</summary>
public class AccountMessageModal : ModalController
{
    public Text? TitleTxt;
    public Text? Message1Txt;
    public Text? LinkTxt1;
    public Button? InlineMessageBtn;
    public Text? LinkTxt2;
    public Text? Message2Txt;

    Action? ConfirmBtnAction;
    Action? inlineAction;

    /// <summary>A blank title leaves the one that the dialog was made with; without a callback the last one stays.</summary>
    public void PopulateMessage(string title, string message1, Action? callback = null,
        AccountInlineMessage inlineMessage = default)
    {
        if (!string.IsNullOrWhiteSpace(title))
            Write(TitleTxt, title);
        Write(Message1Txt, message1);
        ConfirmBtnAction = callback ?? ConfirmBtnAction;
        Write(LinkTxt1, inlineMessage.LinkTxt1);
        Write(InlineMessageBtn?.Object.Find<Text>(inactive: true), inlineMessage.InlineBtnTxt);
        if (inlineMessage.InlineBtnAction != null && InlineMessageBtn != null)
        {
            InlineMessageBtn.Clicked -= inlineAction;
            InlineMessageBtn.Clicked += inlineAction = inlineMessage.InlineBtnAction;
        }
        Write(LinkTxt2, inlineMessage.LinkTxt2);
        Write(Message2Txt, inlineMessage.Message2Txt);
    }

    public override void OnConfirmationPressed()
    {
        base.OnConfirmationPressed();
        TriggerConfirmButtonAction();
    }

    public void TriggerConfirmButtonAction() => ConfirmBtnAction?.Invoke();

    static void Write(Text? text, string? content)
    {
        if (text.Exists())
            text.Content = content ?? "";
    }
}
