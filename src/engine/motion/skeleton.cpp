#include "engine/motion/skeleton.h"

#include <algorithm>
#include <memory>
#include <pugixml.hpp>

#include "engine/assets/loader.h"
#include "engine/assets/value.h"
#include "engine/core/registry.h"
#include "engine/core/text.h"
#include "engine/draw/canvas.h"
#include "engine/motion/stepped.h"

namespace eng {

static Stepped<Skeleton>& skeletons() {
  static Stepped<Skeleton> list;
  return list;
}
void stepSkeletons(float dt) {
  skeletons().each("skeleton", [dt](Skeleton& s) { s.step(dt); });
}

static const Bones::Clip& clipOf(const Ref<Bones>& bones, std::string_view animation) {
  static const Bones::Clip standIn{};
  if (bones)
    for (const Bones::Clip& c : bones->clips)
      if (c.name == animation) return c;
  return standIn;
}

void Skeleton::onCreate() { reload(); }
void Skeleton::onEnable() { skeletons().add(*this); }
void Skeleton::onDisable() { skeletons().remove(*this); }

bool Skeleton::ready() const { return bool(bones); }

void Skeleton::reload() {
  clear();
  if (!animation.empty()) play(0, animation, loop);
}

Skeleton::Entry& Skeleton::add(int track, std::string_view name, bool looping, float delay) {
  Entry& e = m_entries.emplace_back();
  e.animation = name;
  e.length = clipOf(bones, name).length;
  e.loop = looping;
  e.place = track;
  e.delay = delay;
  return e;
}

Track& Skeleton::play(int track, std::string_view name, bool looping) {
  clear(track);
  return add(track, name, looping, 0);
}
Track& Skeleton::queue(int track, std::string_view name, bool looping, float delay) {
  return add(track, name, looping, std::max(delay, 0.f));
}

Track* Skeleton::current(int track) {
  for (Entry& e : m_entries)
    if (e.place == track && !e.over) return &e;
  return nullptr;
}

void Skeleton::clear(int track) {
  for (Entry& e : m_entries)
    if (track < 0 || e.place == track) e.over = true;
  if (!m_stepping) std::erase_if(m_entries, [](const Entry& e) { return e.over; });
}

void Skeleton::resetPose() {}

bool Skeleton::tell(const Entry& e, Callback<void()> call) {
  const Ref<Skeleton> self = this;
  attempt(this, "skeleton", [&] { call(); });
  return self && !e.over && enabled() && object().active();
}

void Skeleton::step(float dt) {
  if (m_stepping) return;
  m_stepping = true;
  const Ref<Skeleton> self = this;
  std::vector<Entry*> playing;  // the first of each track
  for (Entry& e : m_entries)
    if (!e.over && current(e.place) == &e) playing.push_back(&e);
  for (Entry* e : playing)
    if (self && !e->over) advance(*e, dt);
  m_stepping = false;
  std::erase_if(m_entries, [](const Entry& e) { return e.over; });
}

void Skeleton::advance(Entry& e, float dt) {
  constexpr float kAlmost = 0.0001f;
  if (e.told < 0) {
    e.told = e.time;
    if (!tell(e, [&] { started(e); })) return;
  }
  e.time += dt * speed;
  const float from = std::min(std::exchange(e.told, e.time), e.time), length = std::max(e.length, 0.01f);
  const auto passed = [&](float at) { return at > from + kAlmost && at <= e.time + kAlmost; };
  const int first = int(from / length), last = e.loop ? int((e.time + kAlmost) / length) : 0;
  for (int run = std::max(first, last - 2); run <= last; ++run) {
    const float start = float(run) * length;
    for (const auto& [at, name] : clipOf(bones, e.animation).keys)
      if (passed(start + at) && !tell(e, [&, word = name] { key(e, word); })) return;
    if (!passed(start + length)) continue;
    if (!tell(e, [&] { done(e); }) || !tell(e, [&] { Event<>(e.done)(); })) return;
  }
  for (Entry& next : m_entries) {  // what waits for this one
    if (&next == &e || next.over || next.place != e.place) continue;
    if (next.delay > 0 ? e.time + kAlmost >= next.delay : e.time + kAlmost >= length) e.over = true;
    break;
  }
}

Vec2 Skeleton::bone(std::string_view) const { return {}; }

void Skeleton::draw(Canvas& canvas) {
  const Rect r = canvas.rect();
  canvas.box(r, {0.16f, 0.2f, 0.3f, 0.6f});
  std::string name = bones ? bones->name : "skeleton";
  if (const Track* t = current()) name += " " + t->animation;
  canvas.text(name, r, std::min(r.h * 0.3f, 24.f));
}

// <Skeleton skins="red blue"><state name="SWIM" length="1.5" loops="true" events="0.3 splash"/></Skeleton>
static Thing* readBones(std::string_view, std::string_view bytes, Bundle&) {
  pugi::xml_document xml;
  if (const auto read = xml.load_buffer(bytes.data(), bytes.size()); !read) throw Error(read.description());
  auto bones = std::make_unique<Bones>();
  for (const std::string_view skin : split(xml.document_element().attribute("skins").value(), ' '))
    bones->skins.emplace_back(skin);
  for (const pugi::xml_node e : xml.document_element().children("state")) {
    Bones::Clip c{
        e.attribute("name").value(), e.attribute("length").as_float(0.5f), e.attribute("loops").as_bool(), {}};
    for (const std::string_view event : split(e.attribute("events").value(), ';')) {
      const size_t space = event.find(' ');
      double at = 0;
      if (space != event.npos && text::parse(event.substr(0, space), at))
        c.keys.emplace_back(float(at), split(event.substr(space), ';')[0]);
      else if (!event.empty())
        throw Error("'" + std::string(event) + "' should be a second and a name");
    }
    bones->animations.push_back(c.name);
    bones->clips.push_back(std::move(c));
  }
  return bones.release();
}

[[maybe_unused]] static const int kBonesLoad =
    AssetLoader::add({.type = &typeid(Bones),
                      .endings = {".xml"},
                      .load = &readBones,
                      .standIn = [](std::string_view) -> Thing* { return new Bones; },
                      .element = "Skeleton"});

}  // namespace eng

REGISTER_COMPONENT(eng::Skeleton)
