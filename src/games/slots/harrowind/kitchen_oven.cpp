#include "games/slots/harrowind/kitchen_oven.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/harrowind/bonus_stage.h"

REGISTER_COMPONENT(Harrowind::KitchenOven)
REGISTER_COMPONENT(Harrowind::KitchenOdds)

namespace Harrowind {

void KitchenOven::showOpen(bool isOpen) {
  m_ovenOpen->setActive(isOpen);
  m_ovenClose->setActive(!isOpen);
}

void KitchenOven::ReadyWithOpen() {
  stopAll();
  SndMgr->StopSoundByName("SD_34Timer");
  showOpen(true);
  m_ovenResult->object().setActive(false);
  m_failedAnima->object().setActive(false);
  HideItemWin();
}

Routine KitchenOven::PlayClose() {
  m_ovenResult->object().first<Image>()->picture = m_foods.front();
  co_await played(m_ovenResult, "In");
  showOpen(false);
  m_ovenLight->object().setActive(false);
  SndMgr->Play("SD_33Close");
  co_await seconds(1);
  SndMgr->Play("SD_34Timer", 0, true);
  co_await seconds(0.3);
  co_await played(m_ovenLight, "On");
  co_await seconds(1.5);
}

Routine KitchenOven::PlayOpen(int32_t food, int32_t win) {
  static constexpr const char* kSounds[] = {"SD_38big_2", "SD_38big",   "SD_39mid",
                                            "SD_39mid",   "SD_40small", "SD_24Lose"};
  SndMgr->StopSoundByName("SD_34Timer");
  SndMgr->Play("SD_35Finish");
  m_ovenLight->play("Off");
  co_await seconds(2);
  SndMgr->Play("SD_32Open");
  m_ovenResult->object().setActive(false);
  showOpen(true);
  co_await seconds(0.2);
  m_ovenResult->object().first<Image>()->picture = m_foods.at(size_t(food));
  co_await played(m_ovenResult, "Out");

  m_itemWin->object().first<Label>()->text = text::number(inCents(win));
  m_itemWin->object().setActive(true);
  m_itemWin->play("Rise");
  SndMgr->Play(kSounds[food - 1]);
  if (food != Define::BONUS3_BAD_CHIKEN) co_return;
  SndMgr->StopMusic();
  m_ovenResult->object().setActive(false);
  start(played(m_failedAnima, "Smoke"));
  co_await seconds(0.7);
}

void KitchenOdds::Reset(const Odds& odds) {
  for (size_t row = 0; row < m_rows.size(); ++row) {
    m_rows[row]->first<Label>()->text = "x" + text::number(odds.at(row));
    m_rows[row]->setActive(true);
  }
}

Routine KitchenOdds::Play(int32_t food) {
  constexpr int kBlinks = 25;
  constexpr double kBlink = 0.08;
  const Ref<Object> row = m_rows.at(size_t(food - 1));
  for (int blink = 0; blink < kBlinks; ++blink) {
    row->setActive(!row->activeSelf());
    co_await seconds(kBlink);
  }
  row->setActive(true);
}

}  // namespace Harrowind
