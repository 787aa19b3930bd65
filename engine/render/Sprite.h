// A picture with a pivot. SVG files are rasterised for the real size of the screen when they load.
//
// Comments in the file give metadata, in the drawing's units:
//
//     <!-- pivot 84 114 -->          x right, y down; the default is the centre
//     <!-- slices 36 36 36 44 -->    left, top, right, bottom: what keeps its size when it is stretched
//     <!-- frame 4 4 160 110 -->     x, y, width, height: size and bounds, where the drawing goes beyond them
#pragma once

#include "engine/assets/Assets.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include <memory>

namespace engine {

class Texture;

class Sprite final : public AssetOf<Sprite> {
public:
    static constexpr std::string_view folder = "art";
    std::string_view Extension() const override { return ".svg"; }
    void ReadFile(const std::filesystem::path& file, const foundation::Where& where) override;

    // All in reference units, measured from the pivot with y up. The frame is what counts as its size.
    glm::vec2 FrameMin() const { return frameMin; }
    glm::vec2 FrameSize() const { return frameSize; }
    glm::vec2 DrawingMin() const { return drawingMin; }
    glm::vec2 DrawingSize() const { return drawingSize; }
    glm::vec4 Slices() const { return slices; }   // left, top, right, bottom; zeros where none are given

    const Texture& GetTexture() const { return *texture; }

    Sprite();
    ~Sprite() override;

private:
    std::unique_ptr<Texture> texture;
    glm::vec2 frameMin{0}, frameSize{0}, drawingMin{0}, drawingSize{0};
    glm::vec4 slices{0};
};

}   // namespace engine
