#include "games/slots/tessily/jp_eft.h"

#include "app/text/localization_system.h"
#include "games/slots/tessily/rules/records.h"

namespace TSL {

REGISTER_COMPONENT(TSL_JpCoin)
REGISTER_COMPONENT(TSL_JpEft)

void TSL_JpCoin::close() {
  m_btnEgg->object().setActive(true);
  m_goShine->setActive(true);
  m_imgCoin->object().setActive(false);
  m_imgCoin->color = m_txtWord->color = {};
  m_imgCoinPreWinShine->setEnabled(false);
  m_animJpAll->play("Coin_Idle");
}

void TSL_JpCoin::Choose() {
  m_goShine->setActive(false);
  m_animJpAll->play("Coin_Click");
  SndMgr->Play("SE_FEATUREJP_SELECTED");
}

Routine TSL_JpCoin::reveal() {
  m_goShine->setActive(false);
  if (m_animJpAll->state().name != "Coin_Click") m_animJpAll->play("Coin_Click");
  co_await seconds(1.5);
  m_animJpAll->play("Coin_Fast");
  SndMgr->Play("SE_FEATUREJP_SELECT");
  co_await seconds(0.5);
  ShowChicken();
  m_animJpAll->play("Coin_Open");
  co_await seconds(1);
  m_animJpAll->play("ResultCoin_Idle");
  SndMgr->Play("SE_FEATUREJP_OPEN");
  co_await seconds(1);
  EggOpenOkCB();
}

Routine TSL_JpCoin::revealRemaining() {
  m_goShine->setActive(false);
  ShowChicken();
  ShowDark();
  co_await seconds(m_animJpAll->lengthOf("DarkCoin_Idle"));
}

void TSL_JpCoin::ShowChicken() {
  m_btnEgg->object().setActive(false);
  m_imgCoin->object().setActive(true);
  m_imgCoin->picture = m_sprCoin.at(size_t(GetChickenNum()));
  m_txtWord->text = LocalizationSystem::GetLocalizedValue(m_vecWord.at(size_t(GetChickenNum())));
}

void TSL_JpCoin::glow(bool wins) {
  m_imgCoinPreWinShine->color = m_clrGrand.at(size_t(GetChickenNum()));
  m_imgCoinPreWinShine->setEnabled(true);
  m_animJpAll->play(wins ? "ResultCoin_Win" : "ResultCoin_PreWin");
}

void TSL_JpCoin::calm() {
  m_imgCoinPreWinShine->setEnabled(false);
  m_animJpAll->play("ResultCoin_Idle");
}

void TSL_JpCoin::ShowDark() {
  m_imgCoinPreWinShine->setEnabled(false);
  m_imgCoin->color = m_txtWord->color = {0.45f, 0.45f, 0.45f, 1};
  m_animJpAll->play("DarkCoin_Idle");
}

std::vector<Ref<TSL_JpCoin>> TSL_JpEft::picked(int32_t flower) const {
  std::vector<Ref<TSL_JpCoin>> coins;
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg)
    if (egg->wasPicked() && egg->GetChickenNum() == flower) coins.push_back(egg->object().get<TSL_JpCoin>());
  return coins;
}

// A coin that still spins keeps its secret.
Routine TSL_JpEft::listen() {
  while (!m_bisListenPlayAgain) co_await frame();
  for (int32_t flower = 0; flower < TSL_Protocol::COIN_NUM; ++flower) {
    const std::vector<Ref<TSL_JpCoin>> coins = picked(flower);
    if (coins.empty() || pickedLike(*coins[0]) < 2) continue;
    Animator& board = *m_antrBoardEft[size_t(flower)];
    if (board.state().name != "Listen") board.play("Listen");
    for (const Ref<TSL_JpCoin>& coin : coins)
      if (coin->m_animJpAll->state().name == "ResultCoin_Idle") coin->glow(false);
  }
}

void TSL_JpEft::CheckWin() {
  constexpr size_t kToWin = 3;
  for (int32_t winner = 0; winner < TSL_Protocol::COIN_NUM; ++winner) {
    if (picked(winner).size() != kToWin) continue;
    ClearBoardAnim();
    for (int32_t flower = 0; flower < TSL_Protocol::COIN_NUM; ++flower)
      for (const Ref<TSL_JpCoin>& coin : picked(flower)) flower == winner ? coin->glow(true) : coin->calm();
    if (winner == MINI_NUM) SndMgr->Play("SE_FEATUREJP_LISTENTOHIT");
    SndMgr->Play("SE_FEATUREJP_HIT");
    start(flash(winner));
    return;
  }
}

Routine TSL_JpEft::flash(int32_t flower) {
  constexpr float kFlashTime = 2;
  const Ref<Panel> light = m_vecListenToHit[size_t(flower)];
  const float size = flower == GRAND_NUM ? 1.5f : 1.2f;
  light->alpha = 1;
  light->object().setScale({1, 1, 1});
  tween::fade(light, 0, kFlashTime);
  co_await tween::scale(light->object(), {size, size, 1}, kFlashTime);
  hitBoard(flower);
}

void TSL_JpEft::SetOpenDark(int32_t winner) {
  for (int32_t flower = 0; flower < TSL_Protocol::COIN_NUM; ++flower)
    for (const Ref<TSL_JpCoin>& coin : picked(flower))
      if (flower != winner) coin->ShowDark();
}

void TSL_JpEft::ClearBoardAnim() {
  stopAll();
  SetListen(true);
  for (const Ref<Animator>& board : m_antrBoardEft) board->play("Rest");
}

}  // namespace TSL
