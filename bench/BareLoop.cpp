/*
 * Copies the geometry of a finished picture into buffers of its own and repaints it with a single
 * indexed call. The picture is read only during construction, so later changes to it don't show.
 * Both steps need a current OpenGL context.
 */
#include "BareLoop.h"

#include <GLES3/gl3.h>

namespace tarvello {
namespace {

template <class T>
void Upload(GLenum kind, std::span<const T> items) {
    GLuint buffer = 0;
    glGenBuffers(1, &buffer);
    glBindBuffer(kind, buffer);
    glBufferData(kind, items.size_bytes(), items.data(), GL_STATIC_DRAW);
}

// Ranks the batches by their number of indices. One without a texture counts as 0, so at least one
// batch must have a texture.
const Texture& MostUsedTexture(const DrawList& picture) {
    return *std::ranges::max(picture.Batches(), {}, [](const DrawBatch& batch) {
                return batch.Picture ? batch.Indices.size() : 0;
            }).Picture;
}

}  // namespace

BareLoop::BareLoop(const DrawList& picture) : _screenSize(picture.ScreenSize()) {
    std::vector<uint32_t> indices;
    // The vertices go up as one array that all batches index, so their indices can be strung
    // together without an offset.
    for (const DrawBatch& batch : picture.Batches())
        indices.insert(indices.end(), batch.Indices.begin(), batch.Indices.end());
    _indexCount = static_cast<int>(indices.size());

    // A vertex array object doesn't hold the GL_ARRAY_BUFFER binding, so that is saved here and
    // put back below. It does hold the index buffer's, so it must be bound before the uploads.
    GLint rasterizersBuffer = 0;
    glGetIntegerv(GL_ARRAY_BUFFER_BINDING, &rasterizersBuffer);
    glGenVertexArrays(1, &_vertexArray);
    glBindVertexArray(_vertexArray);
    Upload(GL_ARRAY_BUFFER, picture.Vertices());
    Upload<uint32_t>(GL_ELEMENT_ARRAY_BUFFER, indices);
    for (const size_t location : {0, 1}) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, 2, GL_FLOAT, GL_FALSE, sizeof(ScreenVertex),
                              reinterpret_cast<void*>(location * sizeof(Vec2)));
    }
    glBindVertexArray(0);
    glBindBuffer(GL_ARRAY_BUFFER, rasterizersBuffer);

    // Any pixels of that size cost as much to sample.
    const Vec2i size = MostUsedTexture(picture).Size;
    const std::vector<uint8_t> pixels(size_t{4} * size.x * size.y, 128);
    glGenTextures(1, &_texture);
    glBindTexture(GL_TEXTURE_2D, _texture);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
}

void BareLoop::DrawFrame() const {
    glClear(GL_COLOR_BUFFER_BIT);
    _program.Use(_screenSize);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, _texture);
    glBindVertexArray(_vertexArray);
    glDrawElements(GL_TRIANGLES, _indexCount, GL_UNSIGNED_INT, nullptr);
    glBindVertexArray(0);
    glFinish();
}

}  // namespace tarvello
