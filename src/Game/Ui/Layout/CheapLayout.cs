namespace Game.Ui;

/// Places the children of its rectangle when asked, and never by itself.
public partial class CheapLayout : Component;
