#pragma once
#include <QString>

namespace services {

enum class ValidationFailReason { None = 0, EmptyValue = 1, InvalidFormat = 2, SameValue = 3 };

// True when the value is acceptable: `if (auto check = ValidateName(name); !check) Show(check.reason);`
struct Validation {
    ValidationFailReason reason = ValidationFailReason::None;
    explicit operator bool() const { return reason == ValidationFailReason::None; }
};

// Says whether what a user typed is acceptable. A change to the same value is not.
class IValidationController {
public:
    virtual ~IValidationController() = default;
    virtual Validation ValidateEmail(const QString& email) const = 0;
    virtual Validation ValidateEmail(const QString& current, const QString& email) const = 0;
    virtual Validation ValidatePassword(const QString& password) const = 0;
    virtual Validation ValidateName(const QString& name) const = 0;
    virtual Validation ValidateName(const QString& current, const QString& name) const = 0;
    virtual Validation ValidateUri(const QString& current, const QString& address) const = 0; // a null one removes it
    virtual Validation ValidatePegListWord(const QString& word) const = 0;
};
}
