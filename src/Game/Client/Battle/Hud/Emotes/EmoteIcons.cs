using Game.Floor;
using Proto;

namespace Game.Client;

/// What players can say to each other in a battle: pictures and short texts.
[Authored]
public sealed class EmoteIcons
{
    [Authored]
    public sealed class Emote
    {
        public EmoteId Id;
        public Sprite? Icon;
        public LocalizedKey? LocalizedText;
        public string Sound = "";
    }

    public Emote[] Emotes = [];

    public bool TryGet(EmoteId id, out Emote? emote) => (emote = Array.Find(Emotes, known => known.Id == id)) is not null;
}
