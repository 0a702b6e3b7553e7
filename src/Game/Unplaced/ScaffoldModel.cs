namespace Game.Client;

public sealed partial class ScaffoldModel
{
    public void SetShaderVector(string name, Vector4 value) => AllMaterials().ForEach(material => material[name] = value);
}
