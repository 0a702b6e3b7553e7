using Engine.Ui;

namespace Game.Client;

/// The pictures of a formation: its places, who stands there, and its name.
public sealed class FormationTemplate : Component
{
    public List<SpriteRenderer> Positions = [], Characters = [];
    public Label? Title;
}

/// Marks effects that start anew when their object does.
public sealed class ParticleRestart : Component;
