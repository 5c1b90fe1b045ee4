/*
 * Gives each sign-in method its own bit, so one value can hold several: 6 is GoogleSignIn with
 * EmailPassword.
 */
#pragma once

namespace records {
enum class AuthMethodType { AppleId = 1, GoogleSignIn = 2, EmailPassword = 4, Guest = 8, Facebook = 16 }; // flags
}
