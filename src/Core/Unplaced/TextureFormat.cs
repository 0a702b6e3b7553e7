/*
 * Lists the pixel layouts; the members have no numbers of their own, so one put in between shifts
 * all after it.
 */
namespace Core;

/// How a picture's pixels lie in memory.
public enum TextureFormat
{
    Alpha8, R8, R16, RG16, RGB24, RGB565, ARGB4444, RGBA4444, ARGB32, RGBA32, BGRA32, YUY2,
    RHalf, RGHalf, RGBAHalf, RFloat, RGFloat, RGBAFloat,
    DXT1, DXT5, DXT1Crunched, DXT5Crunched, BC4, BC5, BC6H, BC7,
    PVRTC_RGB2, PVRTC_RGBA2, PVRTC_RGB4, PVRTC_RGBA4,
    ETC_RGB4, ETC2_RGB, ETC2_RGBA1, ETC2_RGBA8, ASTC,
}
