import QtQuick
import Kit

Sheet {
    title: "Drop-down"

    DropDown {
        name: "chosen opened"
        text: "Month"
        options: ["January", "February", "March", "April", "May", "June", "July", "August", "September", "October", "November", "December"]
    }
    Field { title: "Year" }
}
