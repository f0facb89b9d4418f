#include <algorithm>
#include <cmath>

#include "engine/core/number.h"
#include "engine/core/registry.h"
#include "engine/draw/canvas.h"
#include "engine/motion/players.h"
#include "engine/motion/stepped.h"

namespace eng {

static Stepped<Particles>& particles() {
  static Stepped<Particles> list;
  return list;
}
void stepParticles(float dt) {
  particles().each("particles", [dt](Particles& p) { p.advance(dt); });
}

void Particles::onEnable() {
  if (atOnce) begin();
  particles().add(*this);
}
void Particles::onDisable() { particles().remove(*this); }

void Particles::begin() {
  m_specks.clear();
  m_time = 0;
  m_due = 1;  // the first one at once
  m_running = true;
}

void Particles::play() {
  for (const Ref<Particles>& p : object().below<Particles>()) p->begin();
}
void Particles::stop(bool clear) {
  for (const Ref<Particles>& p : object().below<Particles>()) {
    p->m_running = false;
    if (clear) p->m_specks.clear();
  }
}
void Particles::step(float dt) {
  for (const Ref<Particles>& p : object().below<Particles>())
    for (float left = dt; left > 0; left -= 0.05f) p->advance(std::min(left, 0.05f));
}
bool Particles::playing() const {
  const auto all = object().below<Particles>();
  return std::any_of(all.begin(), all.end(), [](const auto& p) { return p->m_running || !p->m_specks.empty(); });
}

void Particles::emit() {
  constexpr size_t kMost = 2000;
  if (m_specks.size() >= kMost) return;
  Random& r = Random::global();
  const Vec2 area = object().size(), pivot = object().pivot();
  const float turn = (90 + r.range(-spread / 2, spread / 2)) * kRadians, fast = speed * r.range(0.35f, 1.0f);
  Speck s;
  s.at = {area.x * (r.range(0.f, 1.f) - pivot.x), area.y * (r.range(0.f, 1.f) - pivot.y)};
  s.speed = {std::cos(turn) * fast, std::sin(turn) * fast};
  s.age = 0;
  s.life = std::max(life * r.range(0.7f, 1.0f), 0.01f);
  s.size = size * r.range(0.6f, 1.0f);
  s.angle = r.range(0.f, 360.f) * kRadians;
  s.spin = r.range(-3.f, 3.f);
  m_specks.push_back(s);
}

void Particles::advance(float dt) {
  for (Speck& s : m_specks) {
    s.age += dt;
    s.speed.y -= gravity * dt;
    s.at = s.at + s.speed * dt;
    s.angle += s.spin * dt;
  }
  std::erase_if(m_specks, [](const Speck& s) { return s.age >= s.life; });
  if (!m_running) return;
  m_time += dt;
  for (m_due += dt * rate; m_due >= 1; --m_due) emit();
  if (!loops && m_time >= duration) m_running = false;
}

// A speck pops up, shines, then fades while it shrinks a little.
void Particles::draw(Canvas& canvas) {
  std::vector<Vertex> points;
  std::vector<uint16_t> triangles;
  const auto corner = [&](const Speck& s, float x, float y, float scale, Color c) {
    const float cs = std::cos(s.angle) * scale, sn = std::sin(s.angle) * scale;
    points.push_back({{s.at.x + x * cs - y * sn, s.at.y + x * sn + y * cs}, {x + 0.5f, 0.5f - y}, c});
  };
  for (const Speck& s : m_specks) {
    const float u = s.age / s.life;
    const float scale = s.size * std::min(u / 0.12f, 1.f) * (1 - 0.4f * u);
    const Color c{1, 1, 1, u < 0.5f ? 1 : 2 - 2 * u};
    const auto first = uint16_t(points.size());
    const auto triangle = [&](int a, int b, int d) {
      for (const int i : {a, b, d}) triangles.push_back(uint16_t(first + i));
    };
    if (picture) {
      for (const auto [x, y] : {Vec2{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}})
        corner(s, x, y, scale, c);
      triangle(0, 1, 2);
      triangle(0, 2, 3);
      continue;
    }
    corner(s, 0, 0, scale, c);  // a star of light: eight points, every second one far out
    for (int i = 0; i < 8; ++i) {
      const float turn = float(i) * 45 * kRadians, far = i % 2 ? 0.16f : 0.5f;
      corner(s, std::cos(turn) * far, std::sin(turn) * far, scale, {1, 1, 1, 0});
      triangle(0, 1 + i, 1 + (i + 1) % 8);
    }
  }
  // A material may keep them within a rectangle of the world: its lower left and its upper right corner.
  if (material && material->value("_UseClipRect")[0] == 1) {
    const auto [left, bottom, right, top] = material->value("_ClipRect");
    const Vec3 a = object().toLocal({left, bottom}), b = object().toLocal({right, top});
    canvas.cut({std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)});
  }
  if (!points.empty()) canvas.mesh(picture, points, triangles, !picture);
}

}  // namespace eng

REGISTER_COMPONENT(eng::Particles)
