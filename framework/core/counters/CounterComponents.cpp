/*
 * Turns changes of counter components into DiffCounterCommands for their entity, and instantiates
 * the templates that the header declares extern.
 */
#include "framework/core/counters/CounterComponents.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"
#include "framework/core/counters/CounterCommands.h"

namespace Components {

template <class Container> void ModifiableCounterComponent<Container>::Changed(T previousValue) {
    // The new value is already stored here, so a listener that reads the counter sees the same
    // number as in the command.
    if (isReactive && IsAlive(this))
        Owner->Command(
            Commands::DiffCounterCommand<T>{this->Id(), this->Value(), previousValue, this->CalculatedMaxValue()});
}

template class ModifiableCounterComponent<ModifiersFloatContainer>;
template class ModifiableCounterComponent<BaseValueModifiersFloatContainer>;
template class ModifiableCounterComponent<ModifiersIntContainer>;

template <class T> FieldTable SimpleCounterBaseComponent<T>::Fields() {
    return foundation::TableOf<&SimpleCounterBaseComponent::value>();
}

template class SimpleCounterBaseComponent<float>;
template class SimpleCounterBaseComponent<int>;

void SimpleIntCounterWithDiffBaseComponent::ChangeValue(int change) {
    // With value 5 and change -2, listeners get 3 and 5 while the counter still reads 5. Without a
    // living entity the value changes silently.
    if (IsAlive(this)) Owner->Command(Commands::DiffCounterCommand<int>{Id(), Sum(value, change), value, 0});
    SimpleIntCounterBaseComponent::ChangeValue(change);
}

}   // namespace Components
