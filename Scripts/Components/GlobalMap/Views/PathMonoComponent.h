#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Image.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// The dotted path from an island of the global map to the next one. It lights up as the marker walks it.
class PathMonoComponent final : public BehaviourOf<PathMonoComponent> {
public:
    static FieldTable Fields();
    void CheckFields(const foundation::Where& where) const override;

    void Init() { SetRevealProgress(0); }
    void SetRevealProgress(float progress);
    std::vector<glm::vec3> GetPath() const;   // world positions, at least one

private:
    std::vector<Link<SceneObject>> pathPoints;
    foundation::Needed<Link<Image>> pathImage;
};

}   // namespace Components
