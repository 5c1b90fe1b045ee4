/*
 * Runs the validation rules on lists of samples. Expect takes a pointer to a one-argument rule and
 * tries it on texts that must pass, texts with a wrong format and four blank ones. The last two
 * tests call the two-argument forms, where an unchanged value is a result of its own.
 */
#include <gtest/gtest.h>
#include "services/validation/internal/validation_controller.h"

namespace services::validation_test {
using enum ValidationFailReason;

struct ValidationRules : testing::Test {
    void Expect(Validation (IValidationController::*rule)(const QString&) const, const QStringList& valid, const QStringList& invalid) {
        for (auto& text : valid) EXPECT_EQ((rules.*rule)(text).reason, None) << text.toStdString();
        for (auto& text : invalid) EXPECT_EQ((rules.*rule)(text).reason, InvalidFormat) << text.toStdString();
        // Null, empty, spaces and a lone line feed must all give EmptyValue, not InvalidFormat.
        for (auto& text : QStringList{{}, "", "      ", "\n"}) EXPECT_EQ((rules.*rule)(text).reason, EmptyValue);
    }

    ValidationController controller;
    const IValidationController& rules = controller;
};

TEST_F(ValidationRules, Email) {
    Expect(&IValidationController::ValidateEmail,
           {"ada@example.org", "ADA@EXAMPLE.ORG", "a.b+c`{|}@ex-am.co.uk", R"("a \" b"@example.org)", "ada@müller.de", "ada@example.org\n"},
           {"a..b@example.org", ".a@example.org", "a.@example.org", "a@x.org", "a@example.o", "a b@example.org", "jörg@example.org",
            "ada@example.org ", "ada@example", "ada@example.org\n\n"});
}

TEST_F(ValidationRules, Password) {
    // A fox is two UTF-16 units, so "a🦊🦊!" has 1 + 2 + 2 + 1 = 6. The Cyrillic word has six
    // letters, but none from a to z.
    Expect(&IValidationController::ValidatePassword, {"abcdef", "!!!!!1", "ab\ncdefgh", "a🦊🦊!", "abc\rde"},
           {"abcde", "!!!!!!", "abc\ndef", "пароль"});
}

TEST_F(ValidationRules, Name) {
    // One separator may follow each letter or digit: 50 times "a " is 100 units and passes, while
    // 51 letters or two hyphens in a row fail.
    Expect(&IValidationController::ValidateName, {"Ada", "Мария-Луиза 2", "A.", QString(50, u'a'), QString("a ").repeated(50)},
           {"-Ada", "A--da", QString(51, u'a'), "Ada🦊", "O'Neil"});
}

TEST_F(ValidationRules, PegListWord) {
    Expect(&IValidationController::ValidatePegListWord, {"x", QString(60, u'x'), QString("🦊").repeated(30), "word\n"},
           {QString(61, u'x'), QString("🦊").repeated(31), "two\nlines"});
}

TEST_F(ValidationRules, AChangeMustChangeSomething) {
    // "-" breaks the name rule, yet the answer is SameValue, because the comparison comes first.
    EXPECT_EQ(rules.ValidateName("-", "-").reason, SameValue);
    EXPECT_EQ(rules.ValidateName("ada", "Ada").reason, None);
    EXPECT_EQ(rules.ValidateEmail("ada@example.org", "ada@example.org").reason, SameValue);
    EXPECT_EQ(rules.ValidateEmail("ada@example.org", "ada").reason, InvalidFormat);
    EXPECT_EQ(rules.ValidateUri({}, {}).reason, SameValue);
}

TEST_F(ValidationRules, PictureAddress) {
    for (auto& text : QStringList{{}, "", "https://example.org/a%20b.png?x=1", "../me.png"})
        EXPECT_TRUE(rules.ValidateUri("old", text)) << text.toStdString();
    for (auto* text : {"https://example.org/a b.png", "a%zz", "https://example.org/ü.png", "a<b"})
        EXPECT_EQ(rules.ValidateUri("old", text).reason, InvalidFormat) << text;
}
}
