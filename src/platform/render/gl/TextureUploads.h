#pragma once

#include <memory>
#include <vector>

#include "platform/assets/Texture.h"

namespace tarvello {

/// Keeps a copy of each texture in use on the graphics card, up to date and for as long as the texture lasts.
/// Textures may outlast it, and be drawn by another.
class TextureUploads {
public:
    /// Null binds plain white.
    void Bind(const Texture* texture, int unit);

    /// Takes every copy for lost.
    void SendAgain() { ++_generation; }

    /// Frees the copies of the textures that have gone.
    void Sweep();

private:
    struct Upload;
    using Orphans = std::vector<unsigned>;

    static void Send(const Texture& texture);

    int _generation = 0;
    std::shared_ptr<Orphans> _orphans = std::make_shared<Orphans>();
    Texture _white{"white", {1, 1}, {255, 255, 255, 255}};
};

}  // namespace tarvello
