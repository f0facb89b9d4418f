/*
 * Plays named animations on numbered tracks and tells listeners what they pass. m_entries keeps
 * the order of asking: the first of a track that is not over plays, the rest wait. step() moves
 * the times, calls listeners and hands a track on to its next entry, while pose() works out the
 * bones from those times when drawing, bone() or boneAngle() asks. Listeners may start or end
 * tracks in the middle of a step, so entries are then just marked as over and erased when it is
 * done.
 */
#include "engine/motion/skeleton.h"

#include <algorithm>
#include <cmath>

#include "engine/core/registry.h"
#include "engine/draw/canvas.h"
#include "engine/motion/pose.h"
#include "engine/motion/stepped.h"

namespace eng {

static Stepped<Skeleton>& skeletons() {
  static Stepped<Skeleton> list;
  return list;
}
void stepSkeletons(float dt) {
  skeletons().each("skeleton", [dt](Skeleton& s) {
    if (s.selfDriven) s.step(dt);
  });
}

static const Bones::Clip& clipOf(const Ref<Bones>& bones, std::string_view animation) {
  // Static, because a reference into it is returned when there are no bones.
  static const Bones none;
  return (bones ? *bones : none).clip(animation);
}

// The pose is worked out only when somebody looks at it, and again only when what it comes from has changed.
struct Skeleton::Posing {
  struct Layer {
    const Bones::Clip* clip;
    int place;
    float second;
    bool operator==(const Layer&) const = default;
  };
  Pose now, before;  // before: what a blend began with, or what is held while nothing plays
  Ref<Bones> figure;
  std::vector<Layer> layers, asked;
  size_t skin = 0;
  float blendLeft = 0;
  bool holds = false, blends = false;  // blends: it has moved since it was cleared or reset
  bool stale = true;
};

Skeleton::Skeleton() : m_posing(std::make_unique<Posing>()) {}
// Here and not in the header, because the unique_ptr has to see the whole of Posing to delete it.
Skeleton::~Skeleton() = default;

void Skeleton::onCreate() { reload(); }
void Skeleton::onEnable() { skeletons().add(*this); }
void Skeleton::onDisable() { skeletons().remove(*this); }

bool Skeleton::ready() const { return bool(bones); }

void Skeleton::reload() {
  clear();
  resetPose();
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
  // The blend has to catch the old pose before end() takes its animation away. The same name
  // played again starts anew without a blend.
  if (const Track* last = current(track); !last || last->animation != name) beginBlend();
  end(track);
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

void Skeleton::end(int track) {
  for (Entry& e : m_entries)
    if (track < 0 || e.place == track) e.over = true;
  // While step() runs it holds pointers to entries, so it does the erasing itself at its end.
  if (!m_stepping) std::erase_if(m_entries, [](const Entry& e) { return e.over; });
}

void Skeleton::clear(int track) {
  Posing& p = *m_posing;
  const bool holds = bones && (p.holds || p.blends);
  // Taken before end(), while the pose still shows what is about to stop. resetPose() wipes
  // `holds`, so that is set last.
  if (holds) p.before = pose();
  end(track);
  resetPose();
  p.holds = holds;
}

void Skeleton::resetPose() {
  Posing& p = *m_posing;
  p.holds = p.blends = false;
  p.blendLeft = 0;
  p.stale = true;
}

void Skeleton::beginBlend() {
  Posing& p = *m_posing;
  if (!bones || !p.blends || blend <= 0) return;
  // Read with the old blendLeft, so a blend broken off halfway becomes the start of the next one
  // without a jump.
  p.before = pose();
  p.blendLeft = blend;
  p.stale = true;
}

// Returns the kept pose if figure, clips, times and skin are as they were last time. Needs
// `bones`, which its callers check.
const Pose& Skeleton::pose() const {
  Posing& p = *m_posing;
  const Bones& figure = *bones;
  p.asked.clear();
  for (const Entry& e : m_entries) {
    if (e.over || std::ranges::count(p.asked, e.place, &Posing::Layer::place)) continue;
    const Bones::Clip& clip = figure.clip(e.animation);
    // Folds a looping time into one run: 1.25 with a length of 0.5 is run 2 at 0.25. Without a
    // loop the clamp holds the end.
    const float run = e.loop ? std::floor(e.time / clip.length) : 0;
    p.asked.push_back({&clip, e.place, std::clamp(e.time - run * clip.length, 0.f, clip.length)});
  }
  // Lower tracks are applied first, so the higher ones write over them.
  std::ranges::sort(p.asked, {}, &Posing::Layer::place);
  const auto named = std::ranges::find(figure.skins, skin);
  const size_t skinNow = named == figure.skins.end() ? 0 : size_t(named - figure.skins.begin()) + 1;
  if (!(p.figure == bones)) {
    p.figure = bones;
    // What was held or blended from belongs to the bones of the former figure.
    p.before = {};
  } else if (!p.stale && p.asked == p.layers && p.skin == skinNow) {
    return p.now;
  }
  p.layers.swap(p.asked);
  p.skin = skinNow;
  p.stale = false;

  p.now.rest(figure);
  for (const Posing::Layer& l : p.layers) p.now.apply(*l.clip, l.second);
  if (p.layers.empty() && p.holds && !p.before.empty()) p.now = p.before;
  // At the start of a blend the share is 0, all as `before`; with half of it left the share is
  // 0.5.
  if (p.blendLeft > 0 && blend > 0) p.now.blendFrom(p.before, ease(Ease::InOutSine, 1 - p.blendLeft / blend));
  p.now.solve(figure, p.skin);
  return p.now;
}

bool Skeleton::tell(const Entry& e, Callback<void()> call) {
  const Ref<Skeleton> self = this;
  attempt(this, "skeleton", [&] { call(); });
  // self is asked first: a listener may have destroyed the skeleton, and the entry with it.
  return self && !e.over && (enabled() || !selfDriven) && object().active();
}

void Skeleton::step(float dt) {
  if (m_stepping) return;
  m_stepping = true;
  // Asked before dt is taken off, so the step in which the blend runs out still works out the pose
  // anew.
  m_posing->stale |= m_posing->blendLeft > 0;
  m_posing->blendLeft -= dt;
  const Ref<Skeleton> self = this;
  // Chosen before listeners run, so what they start waits for the next step.
  std::vector<Entry*> playing;  // the first of each track
  for (Entry& e : m_entries)
    if (!e.over && current(e.place) == &e) playing.push_back(&e);
  m_posing->blends |= !playing.empty();
  for (Entry* e : playing)
    if (self && !e->over) advance(*e, dt);
  m_stepping = false;
  std::erase_if(m_entries, [](const Entry& e) { return e.over; });
}

void Skeleton::advance(Entry& e, float dt) {
  constexpr float kAlmost = 0.0001f;
  const bool fresh = e.told < 0;
  if (fresh) {
    e.told = e.time;
    if (!tell(e, [&] { started(e); })) return;
  }
  e.time += dt * speed;
  // Goes on from where the last step stopped telling. If the time was written further back, the
  // window is empty and this step tells nothing.
  const float from = std::min(std::exchange(e.told, e.time), e.time), length = std::max(e.length, 0.01f);
  const auto passed = [&](float at) {
    // Open below and closed above by the same margin, so two steps in a row tell a key once. A key
    // at 0 would fall outside, hence the case for a fresh entry.
    return (at > from + kAlmost || (fresh && at == 0 && from == 0)) && at <= e.time + kAlmost;
  };
  const int first = int(from / length), last = e.loop ? int((e.time + kAlmost) / length) : 0;
  // A long step tells the last three runs at most: with a length of 0.5, going from 0.4 to 3.1
  // tells runs 4, 5 and 6.
  for (int run = std::max(first, last - 2); run <= last; ++run) {
    const float start = float(run) * length;
    for (const auto& [at, name] : clipOf(bones, e.animation).keys)
      if (passed(start + at) && !tell(e, [&, word = name] { key(e, word); })) return;
    if (!passed(start + length)) continue;
    if (!tell(e, [&] { done(e); }) || !tell(e, [&] { Event<>(e.done)(); })) return;
  }
  for (Entry& next : m_entries) {  // what waits for this one
    if (&next == &e || next.over || next.place != e.place) continue;
    // A delay counts in the time of the entry that plays: 0.4 hands over at 0.4, while 0 does so
    // once a whole length has gone by.
    if (e.time + kAlmost >= (next.delay > 0 ? next.delay : length)) {
      beginBlend();
      e.over = true;
    }
    break;
  }
}

Vec2 Skeleton::bone(std::string_view name) const {
  const int index = bones ? bones->indexOf(name) : -1;
  return index < 0 ? Vec2{} : pose().placed(size_t(index)).at;
}

float Skeleton::boneAngle(std::string_view name) const {
  const int index = bones ? bones->indexOf(name) : -1;
  const Vec2 x = index < 0 ? Vec2{1, 0} : pose().placed(size_t(index)).x;
  // x carries the bone's scale too, so a bone with a negative width answers half a turn further.
  return std::atan2(x.y, x.x) * kDegrees;
}

void Skeleton::draw(Canvas& canvas) {
  if (!visible) return;
  if (bones && !bones->bones.empty()) return pose().draw(*bones, canvas);
  const Rect r = canvas.rect();
  canvas.box(r, {0.16f, 0.2f, 0.3f, 0.6f});
  std::string name = bones ? bones->name : "skeleton";
  if (const Track* t = current()) name += " " + t->animation;
  canvas.text(name, r, std::min(r.h * 0.3f, 24.f));
}

void BoneFollower::follow() {
  const Ref<Skeleton> figure = skeleton ? skeleton : object().above<Skeleton>();
  if (!figure) return;
  const Object& from = figure->object();
  object().setWorldPos(from.toWorld(vec3(figure->bone(bone))));
  if (!turns) return;
  object().setWorldTurn(from.worldTurn() * turnBy({0, 0, figure->boneAngle(bone)}));
}

}  // namespace eng

REGISTER_COMPONENT(eng::Skeleton)
REGISTER_COMPONENT(eng::BoneFollower)
