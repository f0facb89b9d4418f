#include "games/table/common/cards/squeeze_card.h"

#include <cmath>

#include "engine/assets/loader.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"

REGISTER_COMPONENT(table::SqueezeCard)

namespace table {
namespace {

constexpr float kFallBackTime = 0.25f, kShrinkTime = 0.1f, kSwell = 1.2f;
constexpr float kCrease = 0.74f, kCreaseWidth = 30;  // the flap is so dark at the fold, and bright so far from it

Vec2 towards(float degrees) { return {std::cos(degrees * kRadians), std::sin(degrees * kRadians)}; }
float along(Vec2 point, Vec2 way) { return point.x * way.x + point.y * way.y; }

// What lies further than `fold` along `way`.
std::vector<Vec2> beyond(const std::vector<Vec2>& shape, Vec2 way, float fold) {
  std::vector<Vec2> part;
  for (size_t i = 0; i < shape.size(); ++i) {
    const Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
    const float da = along(a, way) - fold, db = along(b, way) - fold;
    if (da >= 0) part.push_back(a);
    if ((da < 0) != (db < 0)) part.push_back(a + (b - a) * (da / (da - db)));
  }
  return part;
}

void drawFan(Canvas& canvas, Ref<Picture> picture, const std::vector<Vertex>& corners) {
  std::vector<uint16_t> triangles;
  for (uint16_t i = 2; i < corners.size(); ++i) triangles.insert(triangles.end(), {0, uint16_t(i - 1), i});
  if (!triangles.empty()) canvas.mesh(picture, corners, triangles);
}

Ref<Picture> commonCard(std::string_view kind, int suit, int rank) {
  static constexpr std::array kSuits{"spade", "heart", "diamond", "club"};
  const std::string name = text::format("{0}_{1}_{2:D2}", {kind, kSuits.at(size_t(suit)), rank + 1});
  return dynamic_cast<Picture*>(assets::find("common", name, typeid(Picture)).get());
}

}  // namespace

Ref<Picture> cardFace(int suit, int rank) { return commonCard("card", suit, rank); }
Ref<Picture> cardPips(int suit, int rank) { return commonCard("pips", suit, rank); }

void SqueezeCard::onCreate() {
  const auto touch = object().get<Touch>();
  if (!touch) return;
  touch->down.add({this, &SqueezeCard::PointerDown});
  touch->drag.add({this, &SqueezeCard::UpdatePoke});
  touch->up.add({this, &SqueezeCard::RecoverPoke});
  touch->dragEnd.add({this, &SqueezeCard::RecoverPoke});
}

void SqueezeCard::setFace(Ref<Picture> open, Ref<Picture> whileSqueezed) {
  m_face = open;
  m_covered = whileSqueezed ? whileSqueezed : open;
}

void SqueezeCard::PokeInit() {
  tween::killOn(this);
  m_bIsOpen = m_bDragging = false;
  m_angle = m_peeled = 0;
  m_swell = 1;
}

float SqueezeCard::reach() const {
  const Vec2 way = towards(m_angle), size = object().size();
  return (std::abs(way.x) * size.x + std::abs(way.y) * size.y) / 2;
}

void SqueezeCard::PointerDown(const Pointer& p) {
  if (!m_bInteractable || m_bIsOpen) return;
  tween::killOn(this);
  m_v3Start = Camera::main()->toObject(p.pos, object());
  m_bDragging = true;
  touched();
}

void SqueezeCard::UpdatePoke(const Pointer& p) {
  if (!m_bInteractable || !m_bDragging) return;
  const Vec2 way = Camera::main()->toObject(p.pos, object()) - m_v3Start;
  m_angle = std::atan2(way.y, way.x) * kDegrees;
  m_peeled = std::min(std::hypot(way.x, way.y) / 2 / (2 * reach()), 1.f);
  if (m_peeled > 0.5f) turnOver();
}

void SqueezeCard::RecoverPoke() {
  if (!std::exchange(m_bDragging, false)) return;
  tween::value(this, m_peeled, 0, kFallBackTime, [this](float share) { m_peeled = share; }).ease(Ease::Linear);
}

Tween SqueezeCard::lift(float share, float secs) {
  constexpr float kTilt = 188;  // the upper corner comes a little farther
  const float from = m_peeled;
  PokeInit();
  m_angle = kTilt;
  m_peeled = from;
  return tween::value(this, from, share, secs, [this](float peeled) { m_peeled = peeled; });
}

void SqueezeCard::OpenPoker() {
  if (m_bIsOpen) return;
  PokeInit();
  turnOver();
}

void SqueezeCard::turnOver() {
  tween::killOn(this);
  m_bIsOpen = true;
  m_bDragging = m_bInteractable = false;
  const float from = m_angle, to = 90 * std::floor(m_angle / 90 + 0.5f), peeled = m_peeled;
  tween::value(this, 0, 1, m_fOpenPokerTime, [=, this](float t) {
    m_angle = lerp(from, to, t);
    m_peeled = lerp(peeled, 1, t);
    m_swell = lerp(1, kSwell, t);
  }).ease(Ease::Linear);
  tween::value(this, kSwell, 1, kShrinkTime, [this](float size) { m_swell = size; }).delay(m_fOpenPokerTime);
  opened();
}

void SqueezeCard::draw(Canvas& canvas) {
  const Vec2 half = object().size() * 0.5f, way = towards(m_angle);
  if (m_peeled <= 0 || m_peeled >= 1) {
    const Vec2 corner = half * m_swell;
    return canvas.picture(m_peeled <= 0 ? back : m_face, {-corner.x, -corner.y, 2 * corner.x, 2 * corner.y});
  }
  const std::vector<Vec2> card{{-half.x, -half.y}, {-half.x, half.y}, {half.x, half.y}, {half.x, -half.y}};
  const float fold = (2 * m_peeled - 1) * reach();
  const Vec2 slide = way * (-2 * std::max(fold, 0.f));  // so that the face comes to lie where the back was
  const auto inPicture = [half](Vec2 p) { return Vec2{0.5f + p.x / half.x / 2, 0.5f - p.y / half.y / 2}; };
  const bool endsUpright = m_bIsOpen && std::abs(way.y) > std::abs(way.x);

  std::vector<Vertex> lying, flap;
  for (const Vec2 p : beyond(card, way, fold)) lying.push_back({(p + slide) * m_swell, inPicture(p), {}});
  for (const Vec2 p : beyond(card, way * -1, -fold)) {
    const float past = fold - along(p, way), light = lerp(kCrease, 1, std::min(past / kCreaseWidth, 1.f));
    flap.push_back({(p + way * (2 * past) + slide) * m_swell,
                    inPicture(endsUpright ? Vec2{p.x, -p.y} : Vec2{-p.x, p.y}),
                    {light, light, light, 1}});
  }
  drawFan(canvas, back, lying);
  drawFan(canvas, m_bIsOpen ? m_face : m_covered, flap);
}

}  // namespace table
