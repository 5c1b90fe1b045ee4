#pragma once
#include <exception>
#include <memory>
#include <utility>
#include "framework/core/type.h"

class Object;
class IInjectionBinder;

// A field that the container fills. It registers itself with the object it stands in.
class Field {
public:
    Field(const Field&) = delete;
    Field& operator=(const Field&) = delete;

protected:
    template <class Owner> explicit Field(Owner* owner) : Field(static_cast<Object*>(owner), &typeInfo<Owner>) {}
    ~Field() = default;
    virtual void Resolve(IInjectionBinder& binder, Object& owner) = 0;
    virtual void Clear() noexcept = 0;

private:
    friend class IInjectionBinder;
    Field(Object* owner, TypeKey declaredBy);
    Field* next = nullptr;
    TypeKey declaredBy;
};

// The base of everything that is injected or called back. Lives on the main thread and is made by Make<T>(),
// which lets it stay until the last of its methods on the stack has returned.
class Object : public std::enable_shared_from_this<Object> {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();
    bool IsDestroyed() const { return destroyed; }

    struct Release {
        void operator()(Object* o) const;
    };
    class Pin {
    public:
        explicit Pin(Object& o) : object(o) { ++o.pins; }
        Pin(const Pin&) = delete;
        ~Pin() {
            if (!--object.pins && object.orphaned) delete &object;
        }

    private:
        Object& object;
    };

protected:
    // Runs once, after all fields are filled. Where a base class has one too, call it at the end.
    virtual void PostConstruct();
    // Runs once, while all fields are still there.
    virtual void PreDestroy();

private:
    friend class Field;
    friend class IInjectionBinder;
    Field* first = nullptr;
    Field* last = nullptr;
    int pins = 0;
    bool orphaned = false, constructed = false, leaving = false, destroyed = false;
};

template <class T, class... As> std::shared_ptr<T> Make(As&&... as) {
    return std::shared_ptr<T>(new T(std::forward<As>(as)...), Object::Release());
}

// Where errors go that have no caller left to reach. Standard error until the engine takes them.
using ErrorReporter = void (*)(std::exception_ptr error, std::string_view where);
extern ErrorReporter reportError;
std::string errorText(const std::exception_ptr& error);
