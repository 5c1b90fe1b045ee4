/*
 * Implements the validation interface with regular expressions that live as long as the
 * controller. The overrides are private, so callers go through IValidationController even when
 * they hold the concrete type.
 */
#pragma once
#include <QRegularExpression>
#include "framework/core/object.h"
#include "services/validation/validation_controller.h"

namespace services {

class ValidationController final : public Object, public IValidationController {
public:
    ValidationController();

private:
    Validation ValidateEmail(const QString& email) const override;
    Validation ValidateEmail(const QString& current, const QString& email) const override;
    Validation ValidatePassword(const QString& password) const override;
    Validation ValidateName(const QString& name) const override;
    Validation ValidateName(const QString& current, const QString& name) const override;
    Validation ValidateUri(const QString& current, const QString& address) const override;
    Validation ValidatePegListWord(const QString& word) const override;

    /* Built in the constructor and only read by the const checks. */
    QRegularExpression emailRule, passwordRule, nameRule, pegListWordRule;
};
}
