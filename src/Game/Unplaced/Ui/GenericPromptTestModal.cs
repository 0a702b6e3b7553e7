/*
 * Fills a prompt dialog with sample texts, dropdowns, a picture, a text field and two closing
 * buttons, across the top, content and bottom areas. GenericPromptModal.OpenTestModal opens it.
 */
using Game.Floor;
using static Game.Floor.LocalizationEntries;

namespace Game.Ui;

/// One of everything, to look at.
[Dialog("GenericPromptModal")]
public sealed class GenericPromptTestModal : GenericPromptModal
{
    protected override void Build()
    {
        // The base goes first, so that what it builds exists before borders and entries are added.
        base.Build();
        SetContentBorder(new Border(20, 20, 0, 10)).SetPromptsPadding(20);
        LocalizedKey[] options = [UI_OK, UI_CLOSE];
        AddText(UI_TEAMS, 64, ElementLayout.FillTopPrompt, Color.Red);
        AddText(UI_TEAMS, 16, ElementLayout.Left);
        AddSpace(200);
        AddDropdown(options, ElementLayout.Left);
        AddText(UI_TEAMS, 42, ElementLayout.Right, Color.Cyan);
        AddDropdown(options, ElementLayout.Center);
        AddSpace(200);
        // Zero for both sizes makes the picture take its own once it has loaded.
        AddImageFromAddress("Kit[portrait]", 0, 0, ElementLayout.Center);
        AddTextField(100, ElementLayout.FillWidth);
        AddButton(Close, UI_CLOSE, ElementLayout.LeftBottomPrompt);
        AddButton(Close, UI_OK, ElementLayout.RightBottomPrompt);
    }
}
