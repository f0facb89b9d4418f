/*
 * Steps an Image through the chosen entries of a picture list. RebuildSpriteList turns the prefix
 * into positions, step() moves mIndex over these, and show() maps it back through m_chosen to a
 * picture. Since positions are kept and not pictures, a change to the order or length of the list
 * calls for a rebuild. onUpdate sets the pace and reports the end of each pass.
 */
#include "framework/game/ui/image_animation.h"

#include <algorithm>

void pX_PictureAnimation::onCreate() {
  m_image = object().get<Image>();
  if (!m_image) return setEnabled(false);
  RebuildSpriteList();
  mIndex = m_iStartIndex;
}

void pX_PictureAnimation::RebuildSpriteList() {
  m_chosen.clear();
  for (size_t i = 0; i < frames.size(); ++i)
    if (frames[i] && frames[i]->name.starts_with(m_Prefix)) m_chosen.push_back(i);
}
void pX_PictureAnimation::namePrefix(std::string_view prefix) {
  if (m_Prefix == prefix) return;
  m_Prefix = prefix;
  // Both 0 stand for all pictures, so the end is derived anew from the new choice; the old end
  // might lie beyond it.
  m_iStartIndex = m_iEndIndex = 0;
  RebuildSpriteList();
}
void pX_PictureAnimation::SortFrameByName() {
  std::stable_sort(frames.begin(), frames.end(), [](const Ref<Picture>& a, const Ref<Picture>& b) {
    // Empty entries come first and count as equal among themselves, which keeps the order
    // consistent where there is no name to compare.
    return a && b ? a->name < b->name : bool(a) < bool(b);
  });
}

void pX_PictureAnimation::ResetToBeginning(bool clearCallback) {
  m_bWaitDelay = false;
  m_fNowDelay = 0;
  mIndex = m_iStartIndex;
  if (clearCallback) callWhenFinished = {};
  show();
}
void pX_PictureAnimation::ResetToBeginningAndPlay(bool clearCallback) {
  ResetToBeginning(clearCallback);
  Play();
}

void pX_PictureAnimation::show() {
  if (!m_image) m_image = object().get<Image>();
  // The range may reach beyond the choice, and a kept position beyond a list that has since become
  // shorter; then the old picture stays.
  if (!m_image || mIndex < 0 || size_t(mIndex) >= m_chosen.size() || m_chosen[size_t(mIndex)] >= frames.size()) return;
  if (const Ref<Picture>& p = frames[m_chosen[size_t(mIndex)]]) showPicture(*m_image, p);
}
void pX_PictureAnimation::showPicture(Image& image, const Ref<Picture>& picture) {
  image.picture = picture;
  image.nativeSize();
  object().setPivot(picture->pivot);
}
void pX_UImageAnimation::showPicture(Image& image, const Ref<Picture>& picture) {
  image.picture = picture;
  if (!ignoreNativeSize) image.nativeSize();
  if (!ignoreImageCorrect) object().setPivot(picture->pivot);
}

void pX_PictureAnimation::onUpdate() {
  if (frames.empty()) return setEnabled(false);
  if (framerate < 1 || m_chosen.size() < 2) return;
  const double now = ignoreTimeScale ? Clock::real() : Clock::now();
  // The frame that ends the pause returns too, so the next picture comes one frame later.
  if (m_bWaitDelay) {
    m_fNowDelay += ignoreTimeScale ? Clock::realDt() : Clock::dt();
    m_bWaitDelay = m_fNowDelay <= m_fLoopDelayTime;
    return;
  }
  if (now <= mUpdate) return;
  mUpdate = now;
  if (step(m_chosen.size())) {
    const Ref<pX_PictureAnimation> self = this;
    if (!loop) {
      // This comes before the callback, so that a Play() made there isn't undone.
      setEnabled(false);
      if (m_bHideWhenEnd) object().setActive(false);
    }
    if (m_fLoopDelayTime > 0) {
      m_bWaitDelay = true;
      m_fNowDelay = 0;
    }
    if (const cbFunc finished = callWhenFinished) finished();  // may play it again, or destroy it
    // self is empty once the callback has destroyed this component; no member may be touched then.
    if (!self) return;
  }
  if (!enabled()) return;
  // Counted from now and not from the last due time: after a slow frame no pictures are caught up,
  // and a frame shows one new picture at most.
  mUpdate = now + 1.0 / framerate;
  show();
}

REGISTER_COMPONENT(pX_UImageAnimation)
REGISTER_COMPONENT(pX_USpriteAnimation)
