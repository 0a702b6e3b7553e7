using Engine.Ui;

namespace Game.Meta;

public sealed partial class BattlePanel
{
    private const float NavigationHeight = 144;

    private DungeonMap _map = null!;

    private void BuildLook()
    {
        _map = Rect.AddRect("Map").Place(new Vector2(0.5f, 0), Vector2.Zero, new Vector2(DungeonMap.Width, DungeonMap.Height)).Object.Add<DungeonMap>();
        var play = Kit.Button(Rect, "go", "", OnPlay);
        play.Rect.Place(new Vector2(0.5f, 0), new Vector2(0, NavigationHeight + 28), new Vector2(420, 164));
        var caption = Kit.Text(play.Content!, "PLAY", 76);
        caption.Rect.Fill(0, 34, 0, 0);
    }

    private static void OnPlay() { }
}
