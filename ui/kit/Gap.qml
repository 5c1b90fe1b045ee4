import QtQuick

// More room between two things in a column.
Item {
    width: 1
    height: 12
}
