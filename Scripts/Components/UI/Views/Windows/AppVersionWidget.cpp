/*
 * Writes the engine's version, prefixed with "ver ", into the text field once, when the widget is
 * created.
 */
#include "Scripts/Components/UI/Views/Windows/AppVersionWidget.h"

#include "engine/Engine.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable AppVersionWidget::Fields() { return foundation::TableOf<&AppVersionWidget::textField>(); }

void AppVersionWidget::OnCreated() { textField->SetText("ver " + Engine::Current().Version()); }

}   // namespace Components
