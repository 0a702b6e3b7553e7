namespace Game.Floor;

/// How a call to the backend stands, and what went wrong.
public static class Session
{
    public enum State { Pending, Running, Failed, Success }

    public enum Error { Ok, Unknown, NotAuthenticated, LoginConflict, IoError, Aborted, Timeout }
}

/// A failure handler's answer.
public enum OnFailureResult { IgnoreError, RestartGame }
