#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// A part of a view that follows the progress of something, such as a coin's flight.
class IProgressable {
public:
    virtual void SetProgress(float progress) = 0;   // from 0 to 1
};

class ScaleByProgressMonoComponent final : public BehaviourOf<ScaleByProgressMonoComponent>, public IProgressable {
public:
    static FieldTable Fields();
    void OnCreated() override { SetProgress(0); }
    void SetProgress(float progress) override;

private:
    foundation::Needed<Link<SceneObject>> target;
    float minScale = 0.1f, maxScale = 1;
};

}   // namespace Components
