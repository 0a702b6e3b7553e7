/*
 * Applies shader settings by name to the materials of a model. Nothing is remembered here, so a
 * material that joins later needs another call.
 */
namespace Game.Client;

public sealed partial class ScaffoldModel
{
    public void SetShaderVector(string name, Vector4 value) => AllMaterials().ForEach(material => material[name] = value);

    public void SetShaderKeyword(string keyword, bool enable) => AllMaterials().ForEach(material => material.Switch(keyword, enable));
    public void SetShaderFloat(string name, float value) => AllMaterials().ForEach(material => material.Set(name, value));
}
