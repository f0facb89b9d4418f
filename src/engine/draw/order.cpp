/*
 * Finds which of the given objects lie under a point of the window, the uppermost first. For each
 * camera that draws to the window, at() tests the object's outline with covers(), then climbs
 * through its parents to collect panels and its place in the scene. A panel on the way can rule
 * the object out. The hits of a camera are sorted by what was collected and added to the result,
 * so an object that two cameras see can appear twice.
 */
#include "engine/draw/order.h"

#include <algorithm>

#include "engine/draw/stage.h"
#include "engine/service/device.h"

namespace eng::order {

namespace {

struct Hit {
  Shown shown;
  std::vector<int> panels;  // their depths, the outermost first
  int depth;
  std::vector<int> way;  // from the top of the scene: the places among brothers
};

bool covers(const View& view, const Object& o, Vec2 offset, Vec2 at) {
  Place place = world::placeOf(o);
  // Checked before the corners are projected: what lies too near or behind the camera can't be
  // hit.
  if (view.far(place.at) <= View::kNearest) return false;
  if (const Ref<Widget> w = o.get<Widget>(); w && w->facesCamera) place = view.facing(place, o);
  const Vec2 size = o.size(), pivot = o.pivot();
  const float l = offset.x - pivot.x * size.x, b = offset.y - pivot.y * size.y;
  const Vec2 p[] = {view.pixel(place * Vec3{l, b}), view.pixel(place * Vec3{l + size.x, b}),
                    view.pixel(place * Vec3{l + size.x, b + size.y}), view.pixel(place * Vec3{l, b + size.y})};
  // The point is inside if it lies on the same side of the four edges. Either side will do, since
  // a shape seen from behind runs round the other way. A point exactly on an edge counts for both.
  int left = 0, right = 0;
  for (int i = 0; i < 4; ++i) {
    const Vec2 from = p[i], to = p[(i + 1) % 4];
    const float side = (to.x - from.x) * (at.y - from.y) - (to.y - from.y) * (at.x - from.x);
    (side >= 0 ? left : right) += 1;
    if (side == 0) ++right;
  }
  // From the diagonals: zero for a shape without size or seen from its edge, where the points on
  // its line could otherwise pass.
  const float area = (p[2].x - p[0].x) * (p[3].y - p[1].y) - (p[2].y - p[0].y) * (p[3].x - p[1].x);
  return area != 0 && (left == 4 || right == 4);
}

// The widget's own depth; what has none lies as high as its highest part.
int depthOf(const Object& o) {
  if (const Ref<Widget> own = o.get<Widget>()) return own->depth;
  const auto parts = o.below<Widget>(false);
  if (parts.empty()) return 0;
  return (*std::max_element(parts.begin(), parts.end(), [](const auto& a, const auto& b) {
    return a->depth < b->depth;
  }))->depth;
}

}  // namespace

std::vector<Shown> at(Vec2 pixels, const std::vector<Object*>& objects) {
  const Vec2 screen = device().screen;
  // Turned over, because the view's pixels count their height from the opposite edge.
  const Vec2 at{pixels.x, screen.y - pixels.y};
  const std::vector<Object*> tops = world::tops();
  // Called for its effect and ahead of all(), so that the list has a camera in it.
  Camera::main();  // there is always one
  auto cameras = Camera::all();
  std::reverse(cameras.begin(), cameras.end());
  std::vector<Shown> found;
  for (const Ref<Camera>& camera : cameras) {
    if (camera->target) continue;
    const View view = View::of(*camera, int(screen.x), int(screen.y));
    std::vector<Hit> hits;
    for (Object* o : objects) {
      if (!o->active() || !(camera->layers >> (o->layer & 31) & 1) || !covers(view, *o, {}, at)) continue;
      Hit hit{{o, camera}, {}, 0, {}};
      bool open = true;
      // Starts at the object itself, so its own panel counts too. One panel that isn't touchable,
      // or that clips the point away, ends the climb, while a disabled panel neither blocks nor
      // adds a depth.
      for (Ref<Object> up = o; up && open; up = up->parent()) {
        if (const Ref<Panel> p = up->get<Panel>(); p && p->enabled()) {
          open = p->touchable && (!p->clips || covers(view, *up, p->clipOffset, at));
          hit.panels.insert(hit.panels.begin(), p->depth);
        }
        const int place =
            up->parent() ? up->index() : int(std::find(tops.begin(), tops.end(), up.get()) - tops.begin());
        // Put in front, so that the way reads from the top down whatever the depth of the climb.
        hit.way.insert(hit.way.begin(), place);
      }
      if (!open) continue;
      hit.depth = depthOf(*o);
      hits.push_back(std::move(hit));
    }
    std::sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) {
      if (panelsBelow(b.panels, a.panels)) return true;
      if (panelsBelow(a.panels, b.panels)) return false;
      // With equal panels the greater depth comes first, then what stands later in the scene. A
      // child comes before its parent, as {0, 1} is greater than {0}.
      return a.depth != b.depth ? a.depth > b.depth : a.way > b.way;
    });
    for (Hit& h : hits) found.push_back(std::move(h.shown));
  }
  return found;
}

}  // namespace eng::order
