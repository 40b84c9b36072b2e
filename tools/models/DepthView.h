#pragma once

#include "models/Mesh.h"

namespace tarvello::tools {

/// What of a mesh is nearest, seen from far away in one direction: the camera's view, or a light's.
class DepthView {
public:
    static constexpr int Nothing = -1;

    /// `toEye` has length 1. The view takes in the whole mesh, and `margin` units around it.
    DepthView(const Mesh& mesh, glm::vec3 toEye, float samplesPerUnit, float margin = 0);

    glm::vec3 ToEye() const { return _toEye; }
    glm::ivec2 Size() const { return _size; }

    /// Across and down in samples, and the nearness to the eye in units.
    glm::vec3 Project(glm::vec3 position) const { return _toView * position - _corner; }

    /// The triangle that a sample shows, or `Nothing`.
    int TriangleAt(glm::ivec2 sample) const { return _samples[sample.y * _size.x + sample.x].Triangle; }

    /// The point that a sample shows: on the mesh, or else on the ground.
    glm::vec3 PositionAt(glm::ivec2 sample) const;

    /// Whether nothing stands between the point and the eye.
    bool Sees(glm::vec3 position) const {
        const glm::vec3 seen = Project(position);
        const glm::ivec2 sample = seen;
        if (sample.x < 0 || sample.y < 0 || sample.x >= _size.x || sample.y >= _size.y) return true;
        return _samples[sample.y * _size.x + sample.x].Nearness <= seen.z;
    }

private:
    struct Sample {
        float Nearness = -1e9f;
        int Triangle = Nothing;
    };

    void Draw(const Triangle& triangle, int index);

    glm::vec3 _toEye;
    glm::mat3 _toView;
    glm::mat3 _fromView;
    glm::vec3 _corner{0};
    glm::ivec2 _size{0};
    std::vector<Sample> _samples;
};

}  // namespace tarvello::tools
