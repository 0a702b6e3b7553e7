namespace Game.Ui;

/// For whoever exchanges what the button scales. A press survives that it is switched off.
public class UIGenericButton : PressableButton;

