/*
 * Turns the numbers that animations give a figure's bones into places, colours and pictures, and
 * draws them. rest() gives each bone its neutral channels, apply() lays one clip after another
 * over them, blendFrom() mixes in another pose, and solve() then carries places and colours from
 * parents to children. draw() and placed() read what solve() left, so after a change of the values
 * they show the old state until it runs again. The solved bones point at pictures inside the
 * figure, which therefore has to outlive them.
 */
#include "engine/motion/pose.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"

namespace eng {
namespace {

constexpr float kOwnPicture = -2;
constexpr std::array<float, Bones::Channels> kAtRest{0, 0, 0, 1, 1, 1, 1, 1, 1, 0, 0, kOwnPicture};

Vec2 turnedInto(const Pose::Placed& p, Vec2 v) { return {p.x.x * v.x + p.y.x * v.y, p.x.y * v.x + p.y.y * v.y}; }

// The inner place is read in the outer one's axes, which carry scale as well as turn, so a child
// grows and mirrors with its parent.
Pose::Placed placedIn(const Pose::Placed& outer, const Pose::Placed& inner) {
  const Vec2 at = turnedInto(outer, inner.at);
  return {{outer.at.x + at.x, outer.at.y + at.y}, turnedInto(outer, inner.x), turnedInto(outer, inner.y)};
}

// Puts the pivot at 0 0: a picture of 100 by 40 with its pivot at 0.5 0.5 starts at -50 -20.
Rect aroundPivot(const Picture& p) { return {-p.pivot.x * p.size.x, -p.pivot.y * p.size.y, p.size.x, p.size.y}; }

}  // namespace

void Pose::rest(const Bones& figure) { m_values.assign(figure.bones.size(), kAtRest); }

void Pose::apply(const Bones::Clip& clip, float second) {
  // A pass of its own, since several swings may add up on one channel. It also wipes what a lower
  // track wrote there.
  for (const Bones::Move& m : clip.moves) std::copy_n(&kAtRest[m.first], m.count, &m_values[m.bone][m.first]);
  for (const Bones::Move& m : clip.moves) {
    float* to = &m_values[m.bone][m.first];
    if (!m.keys.empty()) {
      std::copy_n(keys::numbersAt(m.keys, second).begin(), m.count, to);
      continue;
    }
    // With one cycle, no lag and a length of 2, second 0.5 gives the sine of 90 degrees, so the
    // whole of `by` is added.
    const float swing = std::sin((m.cycles * second / clip.length - m.lag) * 360 * kRadians);
    for (size_t i = 0; i < m.count; ++i) to[i] += m.by[i] * swing;
  }
}

void Pose::blendFrom(const Pose& other, float share) {
  if (other.m_values.size() != m_values.size()) return;
  for (size_t bone = 0; bone < m_values.size(); ++bone) {
    Values &to = m_values[bone], from = other.m_values[bone];
    // Takes the short way round: from 350 to 10 the remainder is -20, so it blends from -10.
    from[Bones::Angle] = to[Bones::Angle] + std::remainder(from[Bones::Angle] - to[Bones::Angle], 360.f);
    // Shown picks a picture and cannot be mixed, so it keeps this pose's value.
    for (size_t i = 0; i < Bones::Shown; ++i) to[i] = from[i] + (to[i] - from[i]) * share;
  }
}

// Where a place of a bone's picture has come to on its strip, and how the strip is turned there.
Pose::Placed Pose::bent(const Bones::Bone& b, size_t bone, Vec2 at) const {
  const float bend = m_values[bone][Bones::Bend] * kRadians, snake = m_values[bone][Bones::Snake] * kRadians;
  const Picture* picture = m_solved[bone].picture ? m_solved[bone].picture->get() : nullptr;
  if (b.joints < 2 || !picture || (bend == 0 && snake == 0)) return {at};
  const float length = b.alongY ? picture->size.y : picture->size.x, way = b.alongY ? at.y : at.x;
  const float middle = 0.5f - (b.alongY ? picture->pivot.y : picture->pivot.x);
  const auto turnAt = [&](float share) {
    // u is the distance from the pivot as a share of the strip, so the pivot itself does not turn.
    // With the pivot at the low end, middle is 0.5, and the snake part is 0 at both ends and
    // -snake halfway.
    const float u = way * share / length, angle = bend * u + snake * 4 * u * (u - 2 * middle);
    const float c = std::cos(angle), s = std::sin(angle);
    return Placed{{}, {c, s}, {-s, c}};
  };
  constexpr int kSteps = 4;
  const Vec2 step = b.alongY ? Vec2{0, way / kSteps} : Vec2{way / kSteps, 0};
  Placed end = turnAt(1);
  end.at = turnedInto(end, b.alongY ? Vec2{at.x, 0} : Vec2{0, at.y});
  // Adds up four short pieces, each turned as in its own middle, so the line through the pivot
  // keeps its length while it curves.
  for (int i = 0; i < kSteps; ++i) {
    const Vec2 by = turnedInto(turnAt((float(i) + 0.5f) / kSteps), step);
    end.at = {end.at.x + by.x, end.at.y + by.y};
  }
  return end;
}

void Pose::solve(const Bones& figure, size_t skin) {
  m_solved.resize(m_values.size());
  for (const size_t i : figure.parentsFirst) {
    const Bones::Bone& b = figure.bones[i];
    const Values& v = m_values[i];
    const float angle = (b.angle + v[Bones::Angle]) * kRadians, c = std::cos(angle), s = std::sin(angle);
    const float wide = b.scale.x * v[Bones::Wide], high = b.scale.y * v[Bones::High];
    const Vec2 at{b.at.x + v[Bones::X], b.at.y + v[Bones::Y]};
    Solved& own = m_solved[i];
    own.placed = {{}, {c * wide, s * wide}, {-s * high, c * high}};
    own.color = {b.color.r * v[Bones::Red], b.color.g * v[Bones::Green], b.color.b * v[Bones::Blue],
                 b.color.a * v[Bones::Alpha]};
    const int shown = v[Bones::Shown] == kOwnPicture ? b.picture : int(v[Bones::Shown]);
    own.picture = shown == Bones::kNoPicture ? nullptr : &figure.pictures[size_t(shown)][skin];
    if (b.parent < 0) {
      own.placed.at = at;
      continue;
    }
    const size_t up = size_t(b.parent);
    // The parent is solved already, picture included, which bent() needs to find where on the
    // curved strip this bone is fixed.
    own.placed = placedIn(placedIn(m_solved[up].placed, bent(figure.bones[up], up, at)), own.placed);
    const Color& outer = m_solved[up].color;
    own.color = {own.color.r * outer.r, own.color.g * outer.g, own.color.b * outer.b, own.color.a * outer.a};
  }
}

void Pose::draw(const Bones& figure, Canvas& canvas) const {
  for (size_t i = 0; i < m_solved.size(); ++i) {
    const auto& [place, picture, color] = m_solved[i];
    if (!picture || !*picture || color.a <= 0) continue;
    const Bones::Bone& b = figure.bones[i];
    canvas.plane(vec3(place.at), vec3(place.x), vec3(place.y));
    if ((*picture)->pixels)
      drawStrip(b, i, canvas);
    else
      canvas.picture(*picture, aroundPivot(**picture), color);
  }
}

void Pose::drawStrip(const Bones::Bone& b, size_t bone, Canvas& canvas) const {
  static std::vector<Vertex> corners;
  static std::vector<uint16_t> triangles;
  corners.clear();
  triangles.clear();
  const Solved& own = m_solved[bone];
  const Rect r = aroundPivot(**own.picture);
  for (int i = 0; i <= b.joints; ++i) {
    const float u = float(i) / float(b.joints);
    const Placed from = bent(b, bone, b.alongY ? Vec2{r.x, r.y + r.h * u} : Vec2{r.x + r.w * u, r.y});
    corners.push_back({from.at, b.alongY ? Vec2{0, 1 - u} : Vec2{u, 1}, own.color});
    corners.push_back(
        {from.at + (b.alongY ? from.x * r.w : from.y * r.h), b.alongY ? Vec2{1, 1 - u} : Vec2{u, 0}, own.color});
    if (i == 0) continue;
    // Joins this row of two corners to the one before: for i = 1 the triangles are 0 1 3 and 0 3
    // 2. Indices of 16 bits limit a strip to 32767 joints.
    for (const int back : {2, 1, -1, 2, -1, 0}) triangles.push_back(uint16_t(2 * i - back));
  }
  canvas.mesh(*own.picture, corners, triangles, b.adds);
}

}  // namespace eng
