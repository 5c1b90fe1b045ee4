/*
 * Keeps the list of an object's injected fields and decides when an object may lose them or its
 * memory. Fields link themselves in while the object is being constructed. The deleter set by
 * adoptObject only marks an object that is still pinned, and the last pin then deletes it.
 */
#include "framework/core/object.h"
#include <iostream>

Field::Field(Object* owner, TypeKey declaringClass) : declaredBy(declaringClass) {
    if (owner->lastField)
        owner->lastField->next = this;
    else
        owner->firstField = this;
    owner->lastField = this;
}

TypeKey Field::WantedBinding() const { return nullptr; }

Object::Object() = default;

Object::~Object() = default;

void Object::PostConstruct() {}

void Object::PreDestroy() {}

void Object::ClearFields() noexcept {
    losesFields = false;
    for (auto* field = firstField; field; field = field->next) field->Clear();
}

void Object::AfterLastPin() noexcept {
    ++pins; // a field may hold the last owner, and a destructor may pin its own object
    if (losesFields) ClearFields();
    // Read after ClearFields, because clearing a field may drop the last owner and set this flag.
    // With pins held at 1, the deleter then leaves the deletion to this line.
    if (orphaned)
        delete this;
    else
        --pins;
}

std::shared_ptr<Object> adoptObject(Object* made) {
    auto afterLastOwner = [](Object* object) {
        object->orphaned = true;
        if (object->pins == 0) object->AfterLastPin();
    };
    made->adopted = true;
    return {made, afterLastOwner};
}

std::string errorText(const std::exception_ptr& error) {
    if (!error) return "no error";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) { return known.what(); } catch (...) {
        return "unknown error";
    }
}

ErrorReporter reportError = [](std::exception_ptr error, std::string_view where) {
    std::cerr << where << ": " << errorText(error) << std::endl;
};
