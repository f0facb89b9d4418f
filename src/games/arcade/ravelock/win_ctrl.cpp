#include "games/arcade/ravelock/win_ctrl.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(ravelock::WinBoard)
REGISTER_COMPONENT(ravelock::WinCtrl)

namespace ravelock {

void WinBoard::onCreate() {
  m_usual = {MainWinFish->object().pos(), MainWinName->object().pos(), MainWinOdds->object().pos()};
}

void WinBoard::arrange(const Places& places) {
  MainWinFish->object().setPos(places.figure);
  MainWinName->object().setPos(places.name);
  MainWinOdds->object().setPos(places.odds);
}

void WinBoard::show(uint32_t betId, uint32_t odds) {
  const size_t place = betId < kFoods ? betId : betId - 2;
  MainWinBoard->picture = m_Board[betId >= BET_ID_SHARK_SILVER ? 2 : betId >= kFishes ? 1 : 0];
  MainWinFish->picture = m_Figure[place];
  MainWinName->picture = m_Name[place];
  MainWinName->nativeSize();
  MainWinOdds->object().setActive(odds > 0);
  MainWinOdds->text = text::format("x{0}", {odds});
  object().setActive(true);
  object().setScale({2, 2, 1});
  tween::scale(object(), {1, 1, 1}, 0.5f);
}

void WinBoard::onUpdate() {
  constexpr float kTurn = 60;
  Object& board = MainWinBoard->object();
  board.setAngles({0, 0, board.angles().z + kTurn * Clock::dt()});
}

// A shark makes room for the food beside it, and in a plus round for the silver one.
void WinCtrl::ShowResult(const GameDrawing& drawn) {
  constexpr Vec3 kBesideFood{-210, 0};
  const WinBoard::Places kBesideSilver{{-50, 80}, {-60, 180}, {-150, 120}};
  if (drawn.mResultShark == RESULT_SHARK_NONE) {
    MainWinObj->object().setPos({});
    MainWinObj->show(drawn.mResultFish, 0);
    return MainWinObj->arrange(MainWinObj->usual());
  }
  MainWinObj->object().setPos(kBesideFood);
  MainWinObj->show(itemOf(drawn.mResultShark), drawn.oddsOfShark());
  ChildWinObj->show(drawn.mResultFish, 0);
  MainWinObj->arrange(isPlus(drawn.mResultShark) ? kBesideSilver : MainWinObj->usual());
  if (isPlus(drawn.mResultShark)) BonusWinObj->show(BET_ID_SHARK_SILVER, drawn.mOddsSilverShark);
}

void WinCtrl::CloseResult() {
  for (const auto& board : {MainWinObj, BonusWinObj, ChildWinObj}) board->object().setActive(false);
}

Routine WinCtrl::ieShowYouWin(int32_t winMoney) {
  constexpr int32_t kBig = 10'000, kCrazy = 50'000;
  const size_t size = winMoney >= kCrazy ? 2 : winMoney >= kBig ? 1 : 0;
  YouWinSprite->picture = m_Banner[size];
  YouWinSprite->nativeSize();
  YouWinNumLabel->object().setActive(false);
  m_YouWin->object().setActive(true);
  m_YouWin->alpha = 0;
  tween::fade(m_YouWin, 1, 0.75f);
  co_await seconds(0.5);
  if (size > 0) sounds->PlayOnce(size == 2 ? "CrazyWin" : "BigWin", 0.5f);
  co_await seconds(0.5);
  YouWinNumLabel->object().setActive(true);
  YouWinNumLabel->SetTargetNumberNow(0);
  YouWinNumLabel->SetTargetNumber(winMoney);
}

}  // namespace ravelock
