#pragma once

#include <map>
#include <optional>

#include "platform/render/DrawList.h"
#include "platform/render/gl/KeptPicture.h"
#include "platform/render/gl/ShaderProgram.h"
#include "platform/render/gl/TextureUploads.h"

namespace tarvello {

class AssetLibrary;

/// Turns draw lists into pixels with OpenGL ES 3, one call a batch. The current context must outlast it.
///
/// It keeps the last picture, and paints only where the next one differs. That is most of a software driver's work at
/// rest, and no pixel comes out differently.
class Rasterizer {
public:
    enum class Target { Window, Offscreen };

    /// Throws when the driver refuses one of the game's own shaders.
    Rasterizer(const AssetLibrary& assets, const ShaderValues& globals);

    void Draw(const DrawList& list, Target target);

    /// For a graphics card that may have lost the textures and the last picture.
    void StartAfresh();

    /// Waits until the last picture is really painted.
    void Finish() const;

    /// The last picture that was drawn offscreen.
    Texture ReadPixels() const;

private:
    /// Compiles the shaders that settings/PreloadedShaders.json lists.
    void WarmUp();

    /// Brings a picture up to date, which shows these batches over the background or over the picture below.
    void Paint(KeptPicture& picture, const KeptPicture* below, const DrawList& list, std::span<const DrawBatch> batches,
               Target target);

    /// The window's picture is without what is restless; its alpha tells how much of that would still be seen.
    void PaintBatches(const DrawList& list, std::span<const DrawBatch> batches, Target target);

    /// Over the copy in the window, as far as nothing in the picture covers it.
    void PaintRestless(std::span<const DrawBatch> batches);

    /// Keeps what has been painted so far, for the materials that let it through.
    void CopyGround();
    void ForgetGround();

    /// Puts the background or the picture below into the changed areas, and keeps what is drawn next within them.
    void MaskChanges(const ScreenChanges& changes, const KeptPicture* below, const DrawList& list);
    void PaintSent(size_t batch) const;
    void SendGeometry(const DrawList& list, std::span<const DrawBatch> batches, const ScreenChanges* within);
    const ShaderProgram* ProgramFor(const DrawBatch& batch);
    const ShaderProgram* ProgramFor(const Material& material);

    const AssetLibrary& _assets;
    const ShaderValues& _globals;
    TextureUploads _textures;

    ShaderProgram _plain;
    ShaderProgram _copied;
    ShaderProgram _uncovered;
    ShaderProgram _textured[2][2];  // With a second picture or not, with effects or not.
    std::map<std::string, std::map<std::set<std::string>, std::unique_ptr<ShaderProgram>>> _contentPrograms;

    std::optional<KeptPicture> _picture;
    std::optional<Target> _target;              // What the picture is for.
    std::optional<KeptPicture> _belowDrifting;  // Only while something drifts over it.
    unsigned _ground = 0;                       // Only while something lets it through.

    DrawList _mask;
    std::vector<uint32_t> _indices;
    std::vector<size_t> _batchStarts;  // In `_indices`, and its size.
};

}  // namespace tarvello
