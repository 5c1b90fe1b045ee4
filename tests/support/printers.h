/*
 * Makes failed expectations show Qt strings and bytes as quoted, readable text.
 */
#pragma once
#include <gmock/gmock.h>
#include <QString>

inline void PrintTo(const QString& text, std::ostream* to) { *to << testing::PrintToString(text.toStdString()); }
inline void PrintTo(const QByteArray& bytes, std::ostream* to) { *to << testing::PrintToString(bytes.toStdString()); }
