/*
 * Passes a body's old neighbours up the column and then links the body to the ones it receives.
 * Left is the neighbour in front and Right the one behind, and both sides of a link are kept in
 * step.
 */
#include "game/systems/Enemies/Crowd/ContactSystem.h"

#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

namespace {

ContactInfoComponent* ContactsOf(const AliveEntity& body) { return ContactInfoExtensions::GetContactInfo(body.Get()); }

}   // namespace

void ContactSystem::CommandReact(const UpdateAboveContactCommand& command) {
    if (Entity* const above = contacts->Above.Get()) {
        // The depth grows by one with each body, so a column whose links form a ring ends in an
        // error and not in endless recursion.
        if (command.Depth < ContactInfoExtensions::longestWalk)
            above->Command(UpdateAboveContactCommand{Owner, contacts->Right, contacts->Left, command.Depth + 1});
        else
            VOSKDebug::LogError("UpdateAboveContactCommand is looping at " + Owner->NameInLog());
    } else {   // nobody takes over the neighbours of the top body
        if (auto* const front = ContactsOf(contacts->Left)) front->Right = {};
        if (auto* const rear = ContactsOf(contacts->Right)) rear->Left = {};
    }

    // Overwritten only now, because the code above still needs the old neighbours.
    contacts->Under = command.Under;
    contacts->Right = command.Right;
    contacts->Left = command.Left;
    if (auto* const rear = ContactsOf(command.Right)) rear->Left = Owner;
    if (auto* const front = ContactsOf(command.Left)) front->Right = Owner;
}

}   // namespace Systems
