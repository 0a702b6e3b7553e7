/*
 * Opens the emote selector with an emote already showing at the top, and checks that choosing a
 * text reports it and closes the panel. Open starts Play, which fills the selector a little later,
 * and Visit listens to EmoteSelected.
 */
using Engine;
using Engine.Ui;
using Game.Client;
using Proto;

namespace Gallery;

/// What players of a match can say, and the bubbles of both sides.
public sealed class Emotes : IGalleryScene
{
    private EmoteSelector _emotes = null!;

    public void Open(Host host)
    {
        Stage.FlatCamera(host, Palette.Night);
        _emotes = Assets.LoadNow<Template>("Battle/Hud/EmoteSelector").Result!.Instantiate<EmoteSelector>(Canvas.Create("Battle").Transform);
        host.Routines.Start(null, Play());
    }

    /// <summary>
    /// Lets two steps pass before it touches the new selector. Visit waits ten, so the panel is
    /// open by the time it clicks.
    /// </summary>
    private System.Collections.IEnumerator Play()
    {
        yield return null;
        yield return null;
        _emotes.ShowTopEmote(EmoteId.EmoteStarStruck);
        _emotes.ShowEmoteSelector();
    }

    public void Visit(Visitor visitor)
    {
        EmoteId said = default;
        _emotes.EmoteSelected += id => said = id;
        visitor.Wait(10);
        visitor.Click(_emotes.Transform.Find("Panel/Texts")!.Children[1]);
        visitor.Expect(said == EmoteId.EmoteGoodLuck, "the first text is said");
        visitor.Expect(!_emotes.Transform.Find("Panel")!.Object.IsActive, "and the panel closes");
    }
}
