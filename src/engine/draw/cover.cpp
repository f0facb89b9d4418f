/*
 * Searches the drawn items from the last to the first and stops at the first one that hides the
 * whole view. The check reads the item's node and group from the Stage, then tests the four
 * corners, and last the widget's own settings.
 */
#include "engine/draw/cover.h"

#include <typeinfo>

#include "engine/draw/window.h"

namespace eng {

namespace {

bool hidesAll(const Stage::Item& item, const View& view, uint32_t layers) {
  const Stage::Node& node = Stage::get().nodes()[size_t(item.node)];
  const Stage::Group& group = Stage::get().groups()[size_t(node.group)];
  const Place& place = node.place;
  if (group.alpha < 1 || group.clips || !(layers & node.layer) || view.far(place.at) <= View::kNearest) return false;
  constexpr float kSlack = 0.25f;  // of a pixel
  const auto corner = [&](float x, float y) { return view.pixel(place * Vec3{x, y, 0}); };
  const Rect& r = node.rect;
  const float right = float(view.width) - kSlack, bottom = float(view.height) - kSlack;
  // Pixels count downwards while y in the rectangle goes up, so its first corner belongs at the
  // lower left. In a view 640 wide the right edge passes from 639.75 on.
  if (const Vec2 p = corner(r.x, r.y); p.x > kSlack || p.y < bottom) return false;
  if (const Vec2 p = corner(r.x + r.w, r.y); p.x < right || p.y < bottom) return false;
  if (const Vec2 p = corner(r.x + r.w, r.y + r.h); p.x < right || p.y > kSlack) return false;
  if (const Vec2 p = corner(r.x, r.y + r.h); p.x > kSlack || p.y > kSlack) return false;
  // A class derived from Image may draw otherwise, so the exact type is needed.
  if (typeid(*item.widget) != typeid(Image)) return false;
  const auto& image = static_cast<const Image&>(*item.widget);
  const bool isPlain = !image.picture && !image.atlas && !image.material && !image.tiled && image.blur <= 0;
  const bool isWhole = image.fill >= 1 && image.window.w == 1 && image.window.h == 1 && !image.facesCamera;
  return image.enabled() && isPlain && isWhole && image.color.a * image.tint.a >= 1;
}

}  // namespace

std::optional<size_t> coverIn(const std::vector<Stage::Item>& items, const View& view, uint32_t layers) {
  if (!windowOpen()) return {};
  for (size_t i = items.size(); i-- > 0;)
    if (hidesAll(items[i], view, layers)) return i;
  return {};
}

}  // namespace eng
