import QtQuick
import Kit

// A number of loci, or "5/20", with its word after it.
Label {
    id: count
    property string word: "loci"

    kind: "secondary"

    Txt { x: count.implicitWidth + 12; kind: "secondary"; size: count.size; text: count.word }
}
