/*
 * Simulates and draws swarms of short-lived specks. Each frame stepParticles calls advance() on
 * the enabled ones: it ages, moves and removes the old specks, then lets add() create those that
 * have come due. draw() derives size, colour and picture from a speck's age alone and changes no
 * speck. With inWorld, specks are kept in world coordinates and turned back into the object's
 * units for drawing; otherwise they are in those units from the start.
 */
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
void Particles::onDisable() {
  particles().remove(*this);
  // Forgets the last place, so that a trail does not stretch from there to wherever the object is
  // when it is enabled again.
  m_placed = false;
}

void Particles::begin() {
  m_specks.clear();
  m_time = m_nextBurst = 0;
  // With a rate of 20 a step of 0.02 s makes only 0.4 of a speck; this 1 brings the first out in
  // the first step and leaves 0.4 over.
  m_due = rate > 0 ? 1 : 0;  // the first one at once
  m_running = true;
  m_placed = false;
}

void Particles::play() {
  for (const Ref<Particles>& p : object().below<Particles>()) p->begin();
}
// Without `clear` the flying specks live out their time, and playing() stays true until the last
// is gone.
void Particles::stop(bool clear) {
  for (const Ref<Particles>& p : object().below<Particles>()) {
    p->m_running = false;
    if (clear) p->m_specks.clear();
  }
}
// Long times are cut into pieces of at most 0.05 s, so 0.12 becomes 0.05, 0.05 and 0.02. New
// specks thus appear spread over the time and not all at its end.
void Particles::step(float dt) {
  for (const Ref<Particles>& p : object().below<Particles>())
    for (float left = dt; left > 0; left -= 0.05f) p->advance(std::min(left, 0.05f));
}
bool Particles::playing() const {
  const auto all = object().below<Particles>();
  return std::any_of(all.begin(), all.end(), [](const auto& p) { return p->m_running || !p->m_specks.empty(); });
}

void Particles::emit(int count) { add(count, {}); }

void Particles::add(int count, Vec2 way) {
  // What goes beyond this is dropped silently. It also keeps SpeckMesh within its 16-bit indices:
  // 2000 stars of 9 points are 18000.
  constexpr int kMost = 2000;
  count = std::min(count, kMost - int(m_specks.size()));
  if (count <= 0) return;
  Random& r = Random::global();
  const Vec2 area = object().size(), pivot = object().pivot();
  const Place place = inWorld ? world::placeOf(object()) : Place{};
  for (int i = count - 1; i >= 0; --i) {
    // 90 degrees is straight up, so a spread of 40 gives directions from 70 to 110.
    const float turn = (90 + r.range(-spread / 2, spread / 2)) * kRadians, fast = speed * r.range(0.35f, 1.0f);
    const Vec3 at{area.x * (r.range(0.f, 1.f) - pivot.x), area.y * (r.range(0.f, 1.f) - pivot.y)};
    Speck s;
    // Of four specks, the first lies 3/4 of the way back and the last right at the source, which
    // keeps the trail even.
    s.at = vec2(place * at) - way * (float(i) / float(count));
    s.speed = vec2(place.x * (std::cos(turn) * fast) + place.y * (std::sin(turn) * fast));
    s.age = 0;
    // Never 0, as draw() divides by it.
    s.life = std::max(life * r.range(0.7f, 1.0f), 0.01f);
    s.size = size * r.range(0.6f, 1.0f);
    s.phase = r.range(0.f, 1.f);
    s.angle = spin == 0 ? 0 : s.phase * 360 * kRadians;
    s.spin = r.range(-spin, spin) * kRadians;
    m_specks.push_back(s);
  }
}

void Particles::advance(float dt) {
  if (!m_running && m_specks.empty()) return;
  // The exponential makes drag independent of the frame rate: two steps of 0.01 s keep as much
  // speed as one of 0.02 s.
  const float fall = gravity * dt * (inWorld ? std::abs(object().worldScale().y) : 1), kept = std::exp(-drag * dt);
  for (Speck& s : m_specks) {
    s.age += dt;
    s.speed = {s.speed.x * kept, s.speed.y * kept - fall};
    s.at = {s.at.x + s.speed.x * dt, s.at.y + s.speed.y * dt};
    s.angle += s.spin * dt;
  }
  std::erase_if(m_specks, [](const Speck& s) { return s.age >= s.life; });
  if (!m_running) return;

  Vec2 way;
  if (inWorld) {
    const Vec2 before = std::exchange(m_source, vec2(object().worldPos()));
    // In the first step after a start there is no earlier place to measure from, so `way` stays
    // empty.
    if (std::exchange(m_placed, true)) way = m_source - before;
  }
  // The first step bursts at once. Without `loops` the last line ends the run as soon as
  // `duration` is reached, before a second burst can come.
  if (m_time >= m_nextBurst) {
    m_nextBurst = m_time + duration;
    if (emits) add(burst, {});
  }
  m_time += dt;
  m_due += dt * rate;
  const float due = std::floor(m_due);
  // Taken off even while `emits` is false, so switching it on again does not release a backlog.
  m_due -= due;
  if (emits) add(int(due), way);
  if (!loops && m_time >= duration) m_running = false;
}

namespace {

// The shapes of specks, gathered so that those with one picture are drawn at once.
class SpeckMesh {
 public:
  explicit SpeckMesh(Canvas& canvas) : m_canvas(canvas) {}

  void add(const Ref<Picture>& picture, Vec2 at, float size, float angle, Color color) {
    // One mesh call takes one picture, so a different picture first sends off what has been
    // gathered.
    if (!(picture == m_picture)) draw();
    m_picture = picture;
    const float cs = std::cos(angle) * size, sn = std::sin(angle) * size;
    const auto first = uint16_t(m_points.size());
    const auto corner = [&](float x, float y, Vec2 in, Color c) {
      m_points.push_back({{at.x + x * cs - y * sn, at.y + x * sn + y * cs}, in, c});
    };
    const auto triangle = [&](int a, int b, int c) {
      for (const int i : {a, b, c}) m_triangles.push_back(uint16_t(first + i));
    };
    if (const Picture* p = picture.get()) {
      // The longer side fills the speck's size: a picture of 64 by 32 becomes 1 by 0.5.
      const float longer = std::max({p->size.x, p->size.y, 0.001f}), w = p->size.x / longer, h = p->size.y / longer;
      for (const Vec2 in : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}})
        corner((in.x - 0.5f) * w, (0.5f - in.y) * h, in, color);
      triangle(0, 1, 2);
      triangle(0, 2, 3);
      return;
    }
    corner(0, 0, {}, color);  // a star of light: eight points, every second one far out
    // Only the centre keeps its alpha; the rim is clear, so the light fades outwards.
    color.a = 0;
    for (int i = 0; i < 8; ++i) {
      const float turn = float(i) * 45 * kRadians, far = i % 2 ? 0.16f : 0.5f;
      corner(std::cos(turn) * far, std::sin(turn) * far, {}, color);
      triangle(0, 1 + i, 1 + (i + 1) % 8);
    }
  }

  void draw() {
    if (!m_points.empty()) m_canvas.mesh(m_picture, m_points, m_triangles, !m_picture);
    m_points.clear();
    m_triangles.clear();
  }

 private:
  Canvas& m_canvas;
  Ref<Picture> m_picture;
  std::vector<Vertex> m_points;
  std::vector<uint16_t> m_triangles;
};

}  // namespace

// A speck pops up, shines, then fades while it takes its last size and colour.
void Particles::draw(Canvas& canvas) {
  if (m_specks.empty()) return;
  // A material may keep them within a rectangle of the world: its lower left and its upper right corner.
  if (material && material->value("_UseClipRect")[0] == 1) {
    const auto [left, bottom, right, top] = material->value("_ClipRect");
    // The corners may change sides in a turned or mirrored object, hence the smaller coordinate
    // and the absolute lengths.
    const Vec3 a = object().toLocal({left, bottom}), b = object().toLocal({right, top});
    canvas.cut({std::min(a.x, b.x), std::min(a.y, b.y), std::abs(b.x - a.x), std::abs(b.y - a.y)});
  }
  Place own;  // from where specks are kept to the object's units
  if (inWorld) {
    const Object& o = object();
    const float z = o.worldPos().z;
    // The origin and one point along each axis are converted once; the specks then need only this
    // Place.
    own.at = o.toLocal({0, 0, z});
    own.x = (o.toLocal({1000, 0, z}) - own.at) * 0.001f;
    own.y = (o.toLocal({0, 1000, z}) - own.at) * 0.001f;
  }
  SpeckMesh mesh(canvas);
  for (const Speck& s : m_specks) {
    // Stays below 1, since advance() removes a speck when its age reaches its life.
    const float u = s.age / s.life;
    const auto towards = [u](float end) { return 1 + (end - 1) * u; };
    // With 8 frames at 24 a second, a phase of 0.5 and an age of 0.25 s give 4 + 6 = 10, which
    // wraps to frame 2.
    const size_t frame = size_t(s.phase * float(frames.size()) + s.age * std::abs(frameRate));
    mesh.add(frames.empty() ? picture : frames[frame % frames.size()], vec2(own * vec3(s.at)),
             s.size * std::min(u / 0.12f, 1.f) * towards(endSize), s.angle,
             {towards(endColor.r), towards(endColor.g), towards(endColor.b),
              towards(endColor.a) * std::min(2 - 2 * u, 1.f)});
  }
  // The last batch has no change of picture after it to send it off.
  mesh.draw();
}

}  // namespace eng

REGISTER_COMPONENT(eng::Particles)
