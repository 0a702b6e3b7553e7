namespace Core;

/// A way to ask for something by keys or touches.
public abstract partial class Assignment;
