#pragma once
#include <QString>
#include <exception>

// The calls that led to the throw of this very error, innermost first, a line each. Empty for a copy, and for one that was
// never thrown. A throw only notes addresses; they are named here.
QString stackTraceOf(const std::exception& error);

// Its class, and those calls.
QString originOf(const std::exception_ptr& error);
