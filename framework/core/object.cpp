#include "framework/core/object.h"
#include <iostream>

Object::Object() = default;
Object::~Object() = default;
void Object::PostConstruct() {}
void Object::PreDestroy() {}
void Object::Release::operator()(Object* o) const {
    if (o->pins)
        o->orphaned = true;
    else
        delete o;
}

Field::Field(Object* owner, TypeKey d) : declaredBy(d) {
    (owner->last ? owner->last->next : owner->first) = this;
    owner->last = this;
}

std::string errorText(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& e) { return e.what(); } catch (...) {
        return "unknown error";
    }
}
ErrorReporter reportError = [](std::exception_ptr error, std::string_view where) {
    std::cerr << where << ": " << errorText(error) << std::endl;
};
