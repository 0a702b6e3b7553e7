namespace Proto.Vantor;

public static class TemplateRefExtension
{
    public static bool HasEmptyAddress(this TemplateRef template) => template.Address.Length == 0;

    public static string ToString(TemplateRef template) => $"{template.Address} [{template.ExpectedTypeDebug}]";
}
