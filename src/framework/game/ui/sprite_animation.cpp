/*
 * Gathers the pictures that match the prefix into one sorted list and counts through it by elapsed
 * time. Playing only sets the callback and the active flag; the index moves in onUpdate, so a
 * paused animation goes on from where it stood unless a method has set the index. A new atlas or
 * prefix given through the methods gathers the list anew.
 */
#include "framework/game/ui/sprite_animation.h"

#include <algorithm>

Ref<Image> pX_UISpriteAnimation::sprite() {
  if (!mSprite) mSprite = object().get<Image>();
  return mSprite;
}
Ref<Atlas> pX_UISpriteAnimation::atlas() { return sprite() ? mSprite->atlas : Ref<Atlas>(); }
void pX_UISpriteAnimation::atlas(Ref<Atlas> a) {
  if (!sprite()) return;
  mSprite->atlas = a;
  RebuildSpriteList();
}

std::vector<Ref<Atlas>> pX_UISpriteAnimation::atlases() { return {atlas()}; }
std::vector<Ref<Atlas>> pX_UISpriteAnimationMultiAtlas::atlases() {
  if (m_vecAtlas.empty() && atlas()) m_vecAtlas.push_back(atlas());
  return m_vecAtlas;
}

void pX_UISpriteAnimation::RebuildSpriteList() {
  m_frames.clear();
  if (!atlas()) return;
  for (const Ref<Atlas>& a : atlases())
    if (a)
      for (const Ref<Picture>& p : a->pictures)
        if (p && p->name.starts_with(m_Prefix)) m_frames.push_back({p, a});
  // Names compare as text, so "a10" comes before "a2". Pictures of the same name keep the order of
  // their atlases.
  std::stable_sort(m_frames.begin(), m_frames.end(),
                   [](const Frame& a, const Frame& b) { return a.picture->name < b.picture->name; });
}

void pX_UISpriteAnimation::namePrefix(std::string_view prefix) {
  if (m_Prefix == prefix) return;
  m_Prefix = prefix;
  m_iStartIndex = m_iEndIndex = 0;
  RebuildSpriteList();
}

void pX_UISpriteAnimation::Play(cbFunc callback) {
  callWhenFinished = std::move(callback);
  mActive = true;
}
void pX_UISpriteAnimation::Play(bool loop, cbFunc callback) {
  m_Loop = loop;
  Play(std::move(callback));
}
void pX_UISpriteAnimation::PlayFromTo(int32_t start, int32_t end, bool loop, cbFunc callback) {
  if (m_frames.empty()) RebuildSpriteList();
  m_iStartIndex = mIndex = start;
  // With 8 pictures an end of 11 becomes 7. The list has to be gathered before this, or the end
  // would be cut to -1.
  m_iEndIndex = std::min(end, int32_t(m_frames.size()) - 1);
  Play(loop, std::move(callback));
}

void pX_UISpriteAnimation::ResetToBeginning(bool clearCallback) {
  mIndex = m_iStartIndex;
  if (clearCallback) callWhenFinished = {};
  show(mIndex);
  mActive = true;
}

void pX_UISpriteAnimation::snap() {
  if (m_Snap && mSprite) mSprite->nativeSize();
}
void pX_UISpriteAnimation::show(int32_t index) {
  if (!sprite() || index < 0 || size_t(index) >= m_frames.size()) return;
  const Frame& f = m_frames[size_t(index)];
  mSprite->atlas = f.atlas;
  mSprite->picture = f.picture;
  snap();
}
void pX_UISpriteAnimation::ChangeSprite(int32_t index) {
  // The inner max keeps the upper bound at 0 for an empty list, as clamp needs its bounds in
  // order; show then ignores the index.
  show(std::clamp(index, 0, std::max(int32_t(m_frames.size()) - 1, 0)));
}
void pX_UISpriteAnimation::ChangeSprite(std::string_view name) {
  if (!sprite()) return;
  mSprite->show(name);
  snap();
}
int32_t pX_UISpriteAnimation::GetNowFrameByName(std::string_view name) const {
  for (size_t i = 0; i < m_frames.size(); ++i)
    if (m_frames[i].picture && m_frames[i].picture->name == name) return int32_t(i);
  log::write(log::Warning, "pX_UISpriteAnimation: GetNowFrameByName Err!");
  return 0;
}

void pX_UISpriteAnimation::onEnable() { mDelta = delta(); }

void pX_UISpriteAnimation::onUpdate() {
  if (!mActive || m_frames.size() < 2 || m_FPS <= 0) return;
  const float period = 1.f / float(m_FPS);
  mDelta += delta();
  if (mDelta <= period) return;
  // At most one step in an update, and the surplus is kept: at 10 a second, 0.25 s gives one step
  // and leaves 0.15 for the next.
  mDelta -= period;
  if (step(m_frames.size())) {
    // Settled before the callback runs, so that a callback that plays again is not undone.
    mActive = m_Loop;
    const Ref<pX_UISpriteAnimation> self = this;
    if (!m_Loop) {
      setEnabled(false);
      if (m_bHideWhenEnd) object().setActive(false);
      snap();
    }
    // Called through a copy, as playing again replaces callWhenFinished.
    if (const cbFunc finished = callWhenFinished) finished();  // may play it again, or destroy it
    if (!self) return;
  }
  if (mActive) show(mIndex);
}

REGISTER_COMPONENT(pX_UISpriteAnimation)
REGISTER_COMPONENT(pX_UISpriteAnimationMultiAtlas)
