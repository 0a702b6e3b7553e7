namespace Game.Ui;

/// Who is in front of whom: the orders of all canvases that stand alone.
public enum UiSortingOrder
{
    Unspecified = -1,
    SceneRoot = 0,
    FloatingTextNormal = 250,
    Doobers = 300,
    TutorialsBelowModals = 490,
    FirstNormalModal = 500,
    TutorialsAboveModals = 800,
    FloatingTextAboveModals = 1000,
    NotchCanvas = 1000,
    DoobersAboveModals = 1001,
    FloatingTextAboveDoobersModals = 1002,
    BusySpinner = 9900,
    LoadingScene = 9998,
    StartScreen = 9999,
    FirstOnTopModal = 11000,
    FirstSystemModal = 19000,
    ExceptionHandlerWindow = 20000,
    TouchPingCanvas = 32767,
}
