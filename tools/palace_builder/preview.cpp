/*
 * Renders a room as seen from its start: a ray through the middle of the view and its neighbours
 * finds the nearest triangle for each pixel and records its depth, and then the pictures of the
 * loci are pasted on as upright cards. The meshes have to be drawn first, because the cards are
 * tested against those depths. Cards leave no depth of their own, so they go from the farthest to
 * the nearest. The drawing is made larger than what is returned, and scaling it down smooths its
 * edges.
 */
#include "tools/palace_builder/preview.h"
#include <QPainter>
#include "tools/palace_builder/rays.h"

namespace tools {
namespace {
Vec colorOf(QRgb pixel) { return {linearOf(qRed(pixel)), linearOf(qGreen(pixel)), linearOf(qBlue(pixel))}; }

// x and y are in pixels.
Vec colorBetweenPixels(const QImage& picture, float x, float y) {
    // A pixel's colour belongs to its middle, hence the half: x = 2.75 gives left 2 and u 0.25, so
    // three quarters of pixel 2 and one quarter of pixel 3.
    const float left = std::floor(x - 0.5f), top = std::floor(y - 0.5f), u = x - 0.5f - left, v = y - 0.5f - top;
    const auto at = [&](int i, int j) {
        // At the border a neighbour may lie outside, as left is -1 for x = 0. Clamping repeats the
        // border pixel there.
        return colorOf(picture.pixel(std::clamp<int>(left + i, 0, picture.width() - 1), std::clamp<int>(top + j, 0, picture.height() - 1)));
    };
    return (at(0, 0) * (1 - u) + at(1, 0) * u) * (1 - v) + (at(0, 1) * (1 - u) + at(1, 1) * u) * v;
}

class Camera {
public:
    static constexpr int width = 1200, height = 675;

    // Depths begin at infinity, so that a pixel whose ray meets nothing hides no card.
    explicit Camera(const Frame& start) : eye(start.Moved({0, 1.6f, 0}).Turned(180, -3)), depths(width * height, HUGE_VALF) {}

    void Draw(const std::vector<const Mesh*>& meshes, const QImage& pictureOfFirst) {
        std::vector<Triangle> triangles;
        std::vector<const Mesh::Corner*> corners;
        // One corner is kept for each index, so triangle t owns corners 3t to 3t + 2 and a hit
        // leads back to its colours and uv.
        for (const Mesh* mesh : meshes)
            for (quint32 index : mesh->indices) corners.push_back(&mesh->corners[index]);
        for (size_t i = 0; i < corners.size(); ++i) {
            if (i % 3 == 0) triangles.emplace_back();
            triangles.back().at[i % 3] = {corners[i]->at[0], corners[i]->at[1], corners[i]->at[2]};
        }
        const Rays rays(triangles);
        // Taken once, before the rows run in parallel, since bits() may detach the image. Each row
        // then writes only its own pixels and depths.
        auto* pixels = reinterpret_cast<QRgb*>(image.bits());
        inParallel(height, [&](int y) {
            for (int x = 0; x < width; ++x) {
                // The way has a z of -1 and is not made a unit here. Distances count in multiples
                // of it, so they are depths along the view, comparable with DepthOf, and not
                // lengths of slanting rays.
                const auto hit = rays.First(eye.origin, eye.Way({(x - width / 2) / focus, (height / 2 - y) / focus, -1}), 100);
                Vec color, uv;
                for (int i = 0; hit && i < 3; ++i) {
                    const Mesh::Corner& corner = *corners[3 * hit->triangle + i];
                    const float share = Vec{1 - hit->u - hit->v, hit->u, hit->v}[i];
                    color += Vec{corner.color[0], corner.color[1], corner.color[2]} * share, uv += Vec{corner.uv[0], corner.uv[1]} * share;
                }
                // The first mesh's triangles have the lowest numbers, which tells them apart: they
                // take their colour from the picture by uv, the others from their corners.
                if (hit && 3u * hit->triangle < meshes[0]->indices.size())
                    color = colorBetweenPixels(pictureOfFirst, uv.x * pictureOfFirst.width(), uv.y * pictureOfFirst.height());
                if (hit) depths[y * width + x] = hit->distance;
                pixels[y * width + x] = qRgb(levelOf(color.x), levelOf(color.y), levelOf(color.z));
            }
        });
    }

    float DepthOf(Vec point) const { return -eye.Inside(point).z; }

    void Draw(const QImage& picture, Vec foot, float size) {
        const Vec seen = eye.Inside(foot) * (focus / DepthOf(foot));
        // A card of size 0.5 at depth 3 is 0.5 * 600 / 3 = 100 pixels wide. The foot is the middle
        // of its lower edge.
        const int side = size * focus / DepthOf(foot);
        if (DepthOf(foot) < 0.5f) return;
        const QPoint corner(width / 2 + seen.x - side / 2, height / 2 - seen.y - side);
        QImage card = picture.scaled(side, side, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_ARGB32);
        for (int n = 0; n < side * side; ++n) {
            const QPoint at = corner + QPoint(n % side, n / side);
            // The 0.1 of slack keeps a picture from being eaten by the wall it hangs on, which is
            // almost as near. Hidden pixels become transparent, for which the card needs an alpha
            // channel.
            if (image.valid(at) && depths[at.y() * width + at.x()] < DepthOf(foot) - 0.1f) card.setPixel(at - corner, 0);
        }
        QPainter(&image).drawImage(corner, card);
    }

    QImage image{width, height, QImage::Format_RGB32};

private:
    static constexpr float focus = 600; // in pixels: about as wide as a phone on its side shows it
    Frame eye;
    std::vector<float> depths;
};
}

QImage preview(const Room& room, const BakedRoom& baked, const Solids& doors, const std::vector<QImage>& pictures) {
    Solids loose = doors;
    // Keyed by negated depth, so that plain iteration starts with the farthest. Loci of equal
    // depth are all kept.
    std::multimap<float, size_t> farFirst;
    Camera camera(room.start);
    for (size_t i = 0; i < room.loci.size(); ++i) {
        loose.Add(room.loci[i].holder, {room.loci[i].foot});
        farFirst.emplace(-camera.DepthOf(room.loci[i].foot), i);
    }
    const Mesh rest = shaded(loose);
    // The shell has to come first, as only the first mesh is coloured from the baked picture.
    camera.Draw({&baked.shell, &baked.furniture, &rest}, baked.picture);
    for (auto [depth, i] : farFirst)
        camera.Draw(pictures[i], room.loci[i].PictureFoot() - Vec{0, room.loci[i].Sinks(), 0}, room.loci[i].Width());
    return camera.image.scaled(800, 450, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}
}
