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
    // The binding that Resolve will ask for, if any.
    virtual TypeKey WantedBinding() const;

private:
    friend class Object;
    friend class IInjectionBinder;
    Field(Object* owner, TypeKey declaredBy);

    Field* next = nullptr;
    TypeKey declaredBy;
};

// The base of everything that is injected or called back. Lives on the main thread and is made by Make<T>().
class Object : public std::enable_shared_from_this<Object> {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // Its PreDestroy has run; its callbacks are silent.
    bool IsDestroyed() const { return standing == Standing::Destroyed; }

    // Says that a method of the object is on the stack. Until the last pin goes, the object keeps its memory and its
    // injected fields, even if it is destroyed or loses its last owner.
    class Pin {
    public:
        explicit Pin(Object& o) : object(o) { ++o.pins; }
        Pin(const Pin&) = delete;

        ~Pin() {
            if (--object.pins == 0 && (object.losesFields || object.orphaned)) object.AfterLastPin();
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
    friend class AnyCallback;
    friend class Field;
    friend class IInjectionBinder;
    friend std::shared_ptr<Object> adoptObject(Object* made);
    enum class Standing : char { Plain, Constructed, Leaving, Destroyed };

    void ClearFields() noexcept;
    void AfterLastPin() noexcept;

    Field* firstField = nullptr;
    Field* lastField = nullptr;
    int pins = 0;
    Standing standing = Standing::Plain;
    bool adopted = false;
    bool losesFields = false; // with its last pin
    bool orphaned = false;    // is deleted with its last pin
};

// Takes a new object into shared ownership that respects its pins.
std::shared_ptr<Object> adoptObject(Object* made);

template <class T, class... As> std::shared_ptr<T> Make(As&&... as) {
    T* made = new T(std::forward<As>(as)...);
    return std::shared_ptr<T>(adoptObject(made), made);
}

// Makes objects of one class for code that does not know the class.
using ObjectMaker = std::shared_ptr<Object> (*)();

template <class T> std::shared_ptr<Object> makeObject() { return adoptObject(new T()); }

// Where errors go that have no caller left to reach. Standard error until the engine takes them.
using ErrorReporter = void (*)(std::exception_ptr error, std::string_view where);
extern ErrorReporter reportError;

std::string errorText(const std::exception_ptr& error);
