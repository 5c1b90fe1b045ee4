#include "tests/support/kit_fixture.h"
#include "ui/widgets/input_field_with_error.h"

using testing::ElementsAre;

namespace ui {
using Fields = KitTest;

TEST_F(Fields, APasswordIsMaskedUntilItsEyeIsOnAndShowsItsError) {
    Open("Body { InputFieldWithError { id: field; name: 'password'; PasswordToggleComponent { name: 'eye'; field: field } } }");
    auto& field = Get<InputFieldWithError>("password");
    user.Type("password", "fox");
    field.ShowError("Too short");
    EXPECT_THAT(user.Texts(), ElementsAre("•••", "Too short"));
    user.Press("eye");
    field.HideError();
    EXPECT_THAT(user.Texts(), ElementsAre("fox"));
    EXPECT_TRUE(field.Item().IsSelected());
    EXPECT_TRUE(Get<Toggle>("eye").IsOn()) << "the piece keeps no names to itself";
}
}
