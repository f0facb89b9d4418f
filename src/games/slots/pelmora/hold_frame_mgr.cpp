#include "games/slots/pelmora/hold_frame_mgr.h"

#include "framework/game/ui/shake_effect.h"
#include "games/slots/pelmora/cat_animation_mgr.h"
#include "games/slots/pelmora/rules/garden.h"
#include "games/slots/pelmora/show_result.h"

REGISTER_COMPONENT(Pelmora_HoldFrameMgr)

void Pelmora_HoldFrameMgr::init() {
  stopAll();
  m_SprAniFireCatStart->setActive(false);
  for (const Ref<Object>& fire : m_FireFrame) fire->setActive(false);
}

void Pelmora_HoldFrameMgr::hold(const std::set<int>& entries) {
  constexpr Color kFire{1, 0.6f, 0.15f};
  ShowResult->showNone();
  m_lit = entries;
  dim();
  for (const int entry : entries) {
    ShowResult->cell(entry).m_imgWinFrame->color = kFire;
    ShowResult->cell(entry).ShowWinFrame(false);
  }
}

void Pelmora_HoldFrameMgr::dim() {
  for (int entry = 0; entry < slot::kCells; ++entry) ShowResult->SetDarkReel(entry, !m_lit.contains(entry));
}

// The cells that have the symbol are shown first; those that keep it stay framed while the cat throws.
Routine Pelmora_HoldFrameMgr::ShowWord(slot::Face same, uint8_t symbol, bool isAllSame) {
  constexpr double kLook = 2, kBanner = 1.6, kBoomTime = 1.6;
  const slot::Face before = ShowResult->WheelMgr->face();
  std::set<int> alike, kept;
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const uint8_t is = before.at(size_t(entry));
    if (is != symbol && is != Pelmora_Protocol::SYMBOL_WILD) continue;
    alike.insert(entry);
    if (same.at(size_t(entry)) == is) kept.insert(entry);
  }
  SndMgr->Play("FIRECATSHOW");
  hold(alike);
  co_await seconds(kLook);
  SndMgr->Play("FIRECAT");
  hold({});
  m_SprAniFireCatStart->setActive(true);
  co_await seconds(kBanner);
  m_SprAniFireCatStart->setActive(false);

  hold(kept);
  start(burn());
  co_await CatAnimationMgr->PlayFireCat(pelmora::changedCells(before, same), {this, [this, symbol](int entry) {
    ShowResult->turn(entry, symbol);
    m_lit.insert(entry);
    dim();  // a new face is bright
  }});
  if (isAllSame) {
    constexpr int32_t kTimes = 15, kOffset = 8;
    SndMgr->Play("ALLSAMEBOOM");
    pX_ShakeEffectEx::Instance().doShake(m_goShaken, kTimes, kOffset);
    start(release(kBoomTime));
  } else {
    init();
    ShowResult->showNone();
  }
}

// The banner may come meanwhile.
Routine Pelmora_HoldFrameMgr::release(double secs) {
  co_await seconds(secs);
  ShowResult->HideWinFrame();
  init();
}

// From the first reel on, two more at a time.
Routine Pelmora_HoldFrameMgr::burn() {
  for (size_t reel = 0; reel < m_FireFrame.size(); ++reel) {
    m_FireFrame[reel]->setActive(true);
    if (reel % 2 == 0) co_await seconds(0.3);
  }
}
