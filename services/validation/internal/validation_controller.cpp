/*
 * Checks typed text against rules and answers with a reason, None when it is acceptable. The
 * overloads that take a current value look for an unchanged one first, then hand on to the plain
 * check. That goes through validateBy, which turns away blank text before the pattern is tried.
 * Addresses do not use it: they may be empty, and QUrl judges the rest.
 */
#include "services/validation/internal/validation_controller.h"
#include <QUrl>

namespace services {
namespace {
// Only a line feed ends a line. A word character is a letter, a digit, a combining mark or a connector, of any script.
constexpr char emailPattern[] = R"re((*LF)^(?!\.)("([^"\r\\]|\\["\r\\])*"|([-a-z0-9!#$%&'*+/=?^_`{|}~]|(?<!\.)\.)*))re"
                                R"re((?<!\.)@[a-z0-9][\p{L}\p{Mn}\p{Nd}\p{Pc}\.-]*[a-z0-9]\.[a-z][a-z\.]*[a-z]$)re";
// Unanchored, so one line of the text has to hold both the six units and the letter or digit:
// "ab\ncdefgh" passes by its second line.
constexpr char passwordPattern[] = R"re((*LF)(?=.*[0-9a-zA-Z]).{6,})re";
constexpr char namePattern[] = R"re((*LF)^([\p{L}0-9][. _-]?){1,50}$)re";
constexpr char pegListWordPattern[] = R"re((*LF)^.{1,60}$)re";

// The rules count UTF-16 units, and take neither half of a pair for a letter.
QString unitByUnit(QString text) {
    for (auto& unit : text)
        if (unit.isSurrogate()) unit = QChar::ReplacementCharacter;
    return text;
}

Validation validateBy(const QRegularExpression& rule, const QString& value) {
    // Only the blank test trims. The rule sees the spaces, so an email with one at its end is
    // InvalidFormat.
    if (value.trimmed().isEmpty()) return {ValidationFailReason::EmptyValue};
    return {unitByUnit(value).contains(rule) ? ValidationFailReason::None : ValidationFailReason::InvalidFormat};
}

// QString's == takes null and empty for equal. Telling them apart lets a change from empty to null
// through.
bool isSameValue(const QString& a, const QString& b) { return a == b && a.isNull() == b.isNull(); }

bool isUriReference(const QString& text) {
    const bool ascii = std::ranges::all_of(text, [](QChar c) { return c.unicode() < 128; });
    // An empty QUrl is not valid, so empty text is let through by hand. StrictMode refuses what
    // the default mode would repair, such as a bare space.
    return text.isEmpty() || (ascii && QUrl(text, QUrl::StrictMode).isValid());
}
}

ValidationController::ValidationController() :
    emailRule(emailPattern, QRegularExpression::CaseInsensitiveOption),
    passwordRule(passwordPattern),
    nameRule(namePattern),
    pegListWordRule(pegListWordPattern) {}

Validation ValidationController::ValidateEmail(const QString& email) const { return validateBy(emailRule, email); }

Validation ValidationController::ValidateEmail(const QString& current, const QString& email) const {
    return isSameValue(current, email) ? Validation{ValidationFailReason::SameValue} : ValidateEmail(email);
}

Validation ValidationController::ValidatePassword(const QString& password) const { return validateBy(passwordRule, password); }

Validation ValidationController::ValidateName(const QString& name) const { return validateBy(nameRule, name); }

Validation ValidationController::ValidateName(const QString& current, const QString& name) const {
    return isSameValue(current, name) ? Validation{ValidationFailReason::SameValue} : ValidateName(name);
}

Validation ValidationController::ValidateUri(const QString& current, const QString& address) const {
    if (isSameValue(current, address)) return {ValidationFailReason::SameValue};
    return {isUriReference(address) ? ValidationFailReason::None : ValidationFailReason::InvalidFormat};
}

Validation ValidationController::ValidatePegListWord(const QString& word) const { return validateBy(pegListWordRule, word); }
}
