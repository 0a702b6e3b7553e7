using System.Collections;
using Engine;

namespace Core;

/// What a routine yields to be asked once a frame whether to go on. Also steps as an enumerator, for routines that run without frames.
public abstract class WaitStep : IWait, IEnumerator
{
    public abstract bool KeepWaiting { get; }

    object? IEnumerator.Current => null;
    bool IEnumerator.MoveNext() => KeepWaiting;
    void IEnumerator.Reset() => throw new NotSupportedException();
}
