namespace Game.Ui;

/// The base of every dialog.
public abstract partial class Modal : Component;
