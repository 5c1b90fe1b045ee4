#pragma once

// The layers of the root scene. A lower one lies nearer the viewer.
namespace ui::RootLayer {
enum Id {
    CanvasPopups00 = 10,
    CanvasPopups00Expand = 11,
    CanvasScreens00 = 20,
    CanvasScreens00Expand = 21,
    CanvasPopups01 = 30,
    CanvasPopups01Expand = 31,
    CanvasHUD00 = 40,
    CanvasHUD00Expand = 41,
    CanvasScreens01 = 50,
    CanvasScreens01Expand = 51,
    CanvasHUD01 = 60,
    CanvasHUD01Expand = 61,
    CanvasPopups02 = 70,
    CanvasPopups02Expand = 71,
    CanvasHUD02 = 80,
    CanvasHUD02Expand = 81,
    CanvasScreens02 = 90,
    CanvasScreens02Expand = 91
};
}
