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

void Pelmora_HoldFrameMgr::hold(const slot::Face& face, uint8_t symbol) {
  ShowResult->showNone();
  for (int entry = 0; entry < slot::kCells; ++entry) {
    const bool isHeld = face.at(size_t(entry)) == symbol || face[size_t(entry)] == Pelmora_Protocol::SYMBOL_WILD;
    ShowResult->SetDarkReel(entry, !isHeld);
    if (isHeld) ShowResult->cell(entry).ShowWinFrame();
  }
}

Routine Pelmora_HoldFrameMgr::ShowWord(slot::Face same, uint8_t symbol, bool isAllSame) {
  constexpr double kLook = 2, kBanner = 1.6;
  const slot::Face before = ShowResult->WheelMgr->face();
  SndMgr->Play("FIRECATSHOW");
  hold(before, symbol);
  co_await seconds(kLook);
  SndMgr->Play("FIRECAT");
  m_SprAniFireCatStart->setActive(true);
  co_await seconds(kBanner);
  m_SprAniFireCatStart->setActive(false);

  start(burn());
  co_await CatAnimationMgr->PlayFireCat(pelmora::changedCells(before, same), {this, [this, symbol](int entry) {
                                                                                ShowResult->turn(entry, symbol);
                                                                                ShowResult->SetDarkReel(entry, false);
                                                                              }});
  if (isAllSame) {
    constexpr int32_t kTimes = 15, kOffset = 8;
    SndMgr->Play("ALLSAMEBOOM");
    pX_ShakeEffectEx::Instance().doShake(m_goShaken, kTimes, kOffset);
    co_await seconds(1.6);
  }
  init();
  ShowResult->showNone();
}

// From the first reel on, two more at a time.
Routine Pelmora_HoldFrameMgr::burn() {
  for (size_t reel = 0; reel < m_FireFrame.size(); ++reel) {
    m_FireFrame[reel]->setActive(true);
    if (reel % 2 == 0) co_await seconds(0.3);
  }
}
