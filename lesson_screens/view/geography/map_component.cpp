/*
 * Loads a region's map, shows it and turns touches into chosen places. RegionMap::Read gathers
 * places, outlines and pictures without touching any widget; EnableRegion then makes an option and
 * a marker for each place and hands the shapes to the canvas. Each change of view, whether by
 * drag, zoom or resize, goes through Move, which shifts the sheet and puts the markers back on
 * their places. Until the user moves the map, a resize centres it on the options; afterwards the
 * user's own centre is kept.
 */
#include "lesson_screens/view/geography/map_component.h"
#include <QLineF>
#include "engine/files/storage.h"
#include "engine/format.h"
#include "ui/reuse_children.h"

namespace lesson_screens {

// A file that cannot be read becomes an empty array.
static QByteArray readMapFile(const QString& name) { return Storage::ReadResource(name).value_or(QByteArray()); }

void MapComponent::PostConstruct() {
    BindTorvikEvent(Item().OnResize, &MapComponent::OnResize);
    // Each press starts as a possible click; a drag before release turns it into none.
    BindTorvikEvent(Item().OnPointerDown, [this](const TouchArea::Touch&) { isDragged = false; });
    BindTorvikEvent(Item().OnDrag, &MapComponent::OnDrag);
    BindTorvikEvent(Item().OnEndDrag, [this](const TouchArea::Touch&) { Item().DrawAfresh(); });
    BindTorvikEvent(Item().OnPointerClick, &MapComponent::OnClick);
}

RegionMap RegionMap::Read(const records::LessonStepDataGeography& step) {
    const auto region = step.Regions.empty() ? records::Region::None : step.Regions.front();
    const auto atlas = records::Atlas::FromText(readMapFile(records::Atlas::File));
    const auto* continent = atlas.Find(region);
    // Without its region there is nothing to show, so reading ends with an exception.
    if (!continent) {
        const auto error =
            Format("No continent with a region value '{0}' and the picture mode set to '{1}'!", records::nameOf(region), step.IsPictures);
        throw std::runtime_error(error.toStdString());
    }
    const bool asksCities = step.Mode == records::Mode::City;
    RegionMap map{.mode = step.Mode,
                  .hasPictures = step.IsPictures && continent->hasPictures && !asksCities,
                  .size = QSizeF(continent->width, continent->height),
                  .places = asksCities ? continent->cities : continent->countries};
    // The atlas lists the whole region; what stays is what the step names, matched by id.
    std::erase_if(map.places, [&](const auto& place) {
        return asksCities ? !std::ranges::count(step.Cities, place.id, &records::GeographyCityOption::id)
                          : !std::ranges::count(step.Countries, place.id, &records::GeographyCountryOption::id);
    });

    // City questions colour all countries as a background, unlisted outlines included. Otherwise
    // just the countries of the step are coloured and the rest look disabled.
    const auto& inColor = asksCities ? continent->countries : map.places;
    const auto outlines = readMapFile("maps/" + records::nameOf(region) + ".json");
    for (const auto& outline : records::fromJsonText<std::vector<records::AtlasOutline>>(outlines)) {
        const bool isInColor = std::ranges::count(inColor, outline.id, &records::AtlasPlace::id) || (asksCities && outline.unlisted);
        auto& shape = map.shapes.emplace_back(outline.Points(), records::nameOf(isInColor ? OptionState::Default : OptionState::Disabled));
        if (map.hasPictures && isInColor) shape.picture = Image::Decode(readMapFile(Format("maps/flags/{0}.webp", outline.id)));
        // Added in step with shapes, so an index found in one list fits the other.
        map.idsOfShapes.push_back(outline.id);
    }
    return map;
}

void MapComponent::EnableRegion(RegionMap map) {
    currentMode = map.mode;
    // Set before the loop, which looks up the index of each country's shape in it.
    idsOfShapes = std::move(map.idsOfShapes);
    const auto markers = ui::reuseChildren<Panel>(Item(), "MapMarker", map.places.size());
    for (std::size_t i = 0; i < map.places.size(); ++i) {
        const auto& place = map.places[i];
        const bool isCity = map.mode == records::Mode::City;
        markers[i]->SetProperty("name", Format("place {0}", place.id));
        markers[i]->SetProperty("kind", isCity ? "city" : place.small ? "ring" : "");
        const int shape = int(std::ranges::find(idsOfShapes, place.id) - idsOfShapes.begin());
        if (isCity)
            enabledOptions.push_back(std::make_unique<ButtonCity>(place, *markers[i]));
        else if (map.hasPictures)
            enabledOptions.push_back(std::make_unique<ButtonPicture>(place, *markers[i], Item(), shape));
        else
            enabledOptions.push_back(std::make_unique<ButtonCountry>(place, *markers[i], Item(), shape));
    }
    // The canvas needs its sheet size before OnResize, which would otherwise return at once and
    // leave the markers unplaced.
    Item().SetShapes(map.size, std::move(map.shapes));
    OnResize();
}

bool MapComponent::OptionIsInEnabledRegion(int id) const {
    return std::ranges::any_of(enabledOptions, [id](const auto& option) { return option->place.id == id; });
}

void MapComponent::UpdateEnabledRegion(bool interactable, bool resetColors) {
    for (const auto& option : enabledOptions) {
        option->SetInteractable(interactable);
        if (resetColors) option->SetState(OptionState::Default);
    }
}

// The sheet always fills the map.
double MapComponent::GetScaleFactor(int step) const {
    // The larger ratio covers both directions: a widget of 1000 x 800 over a sheet of 2000 x 1000
    // needs max(0.5, 0.8) = 0.8.
    const double fit = std::max(Item().Size().width() / Item().SheetSize().width(), Item().Size().height() / Item().SheetSize().height());
    const double minScale = std::max(0.6, fit), maxScale = std::max(4.0, fit);
    // The cube makes the low steps fine and the high ones coarse: between 0.6 and 4, half of the
    // steps gives 0.6 + 3.4 * 0.125 = 1.025. The cast to double prevents integer division.
    return std::lerp(minScale, maxScale, std::pow(double(step) / ZoomStepsCount, 3));
}

void MapComponent::OnResize() {
    // Before the shapes are set the sheet has no size, and the scale would be divided by zero.
    if (Item().SheetSize().isEmpty()) return;
    // A running zoom aims at a scale worked out for the old size.
    zooming.Kill();
    wasMovedByUser ? Move(Item().Centre(), GetScaleFactor(currentZoomStep)) : CentreOnOptions();
    Item().DrawAfresh();
}

// On their average, moved as far as it takes to bring the outermost into sight, where they all fit.
void MapComponent::CentreOnOptions() {
    const double scale = GetScaleFactor(currentZoomStep);
    const auto along = [&](double records::AtlasPlace::*axis, double side) {
        constexpr double margin = 150;
        double sum = 0, least = qInf(), most = -qInf();
        for (const auto& option : enabledOptions) {
            sum += option->place.*axis;
            least = std::min(least, option->place.*axis);
            most = std::max(most, option->place.*axis);
        }
        const double reach = (side / 2 - margin) / scale;
        // With a side of 900 and a scale of 1, reach is 300. Places at 100, 100, 100 and 600
        // average 225, which is clamped to 300..400 and gives 300, so that the one at 600 keeps
        // its margin. If they spread over 600 or more, the middle between the outermost is taken;
        // this also keeps the bounds of clamp in order.
        return most - reach < least + reach ? std::clamp(sum / EnabledOptionsCount(), most - reach, least + reach) : (least + most) / 2;
    };
    // Has to come before the averages, which divide by the number of options.
    if (enabledOptions.empty()) return Move(QRectF({}, Item().SheetSize()).center(), scale);
    Move({along(&records::AtlasPlace::x, Item().Size().width()), along(&records::AtlasPlace::y, Item().Size().height())}, scale);
}

void MapComponent::Move(QPointF centre, double scale) {
    Item().MoveSheet(centre, scale);
    // Markers are widgets of their own and do not move with the sheet.
    for (const auto& option : enabledOptions) option->marker.SetPosition(Item().FromSheet(option->Position()));
}

void MapComponent::ZoomTo(int step) {
    constexpr double zoomTime = 0.3;
    if (step < 1 || step > ZoomStepsCount) return;
    currentZoomStep = step;
    // From now on a resize keeps the centre and does not go back to the options.
    wasMovedByUser = true;
    const auto get = [this] { return Item().Zoom(); };
    // The centre is read anew at each frame, so a drag during the zoom is not undone.
    const auto set = [this](double scale) { Move(Item().Centre(), scale); };
    zooming.Kill();
    zooming = Tween::To(Item(), zoomTime, get, set, GetScaleFactor(step)).OnComplete([this] { Item().DrawAfresh(); });
}

void MapComponent::OnDrag(const TouchArea::Touch& touch) {
    isDragged = wasMovedByUser = true;
    // The delta is in widget units: 60 at a zoom of 2 is 30 on the sheet. It is subtracted because
    // pulling the sheet to the right brings its left part to the centre.
    Move(Item().Centre() - touch.delta / Item().Zoom(), Item().Zoom());
}

void MapComponent::OnClick(const TouchArea::Touch& touch) {
    auto* option = isDragged ? nullptr : OptionAt(touch.position);
    if (option && option->IsInteractable()) OnOptionClick(option);
}

// A ring takes the touches inside it, then the country under the finger counts, then a ring or a city that is near.
ButtonBase* MapComponent::OptionAt(QPointF local) const {
    constexpr double ringRadius = 30, fingerRadius = 66;
    const bool asksCities = currentMode == records::Mode::City;
    // -1 means no shape: for cities the country under the finger does not matter.
    const int shape = asksCities ? -1 : Item().ShapeAt(Item().ToSheet(local));
    ButtonBase *under = nullptr, *nearest = nullptr;
    // Starting at the finger's radius rules out whatever is 66 or more away.
    double nearestDistance = fingerRadius, underDistance = qInf();
    for (const auto& option : enabledOptions) {
        // Measured on the widget and not on the sheet, so the radii feel the same at every zoom.
        const double distance = QLineF(local, Item().FromSheet(option->Position())).length();
        if (shape >= 0 && idsOfShapes[shape] == option->place.id) std::tie(under, underDistance) = std::pair(option.get(), distance);
        // Large countries are hit through their outline alone; cities and small countries may also
        // be hit nearby.
        if ((asksCities || option->place.small) && distance < nearestDistance)
            std::tie(nearest, nearestDistance) = std::pair(option.get(), distance);
    }
    // With a ring 20 away, a country under the finger whose middle is 10 away wins; if its middle
    // is 50 away, the ring does.
    const bool isInRing = nearestDistance <= ringRadius && nearestDistance < underDistance; // a country keeps its own middle
    // Null when no shape of an option is under the finger and nothing is near enough.
    return isInRing || !under ? nearest : under;
}
}
