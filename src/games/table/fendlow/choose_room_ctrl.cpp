#include "games/table/fendlow/choose_room_ctrl.h"

#include "engine/service/store.h"

REGISTER_COMPONENT(Fendlow::ChooseRoomCtrl)

namespace Fendlow {
namespace {

constexpr std::string_view kLastBet = "FendlowLastBet", kLastRound = "FendlowLastRound";

void fill(const std::vector<Ref<Label>>& labels, const std::vector<int32_t>& list) {
  for (size_t i = 0; i < labels.size(); ++i) {
    labels[i]->object().parent()->setActive(i < list.size());
    if (i < list.size()) labels[i]->text = text::number(list[i]);
  }
}

}  // namespace

void ChooseRoomCtrl::onCreate() {
  Active(false);
  for (const auto& lights : {m_BetChooseLightAry, m_RoundChooseLightAry})
    for (const auto& light : lights) light->setActive(false);
  m_iChooseBetID = int(settings::number(kLastBet));
  m_iChooseRoundID = int(settings::number(kLastRound));
  if (m_iChooseBetID >= 1) BetChooseClick(m_iChooseBetID);
  if (m_iChooseRoundID >= 1) RoundChooseClick(m_iChooseRoundID);
  CheckStartBtnActive();
}

void ChooseRoomCtrl::Set(const std::vector<int32_t>& bets, const std::vector<int32_t>& rounds) {
  fill(m_BetTextAry, bets);
  fill(m_RoundTextAry, rounds);
  if (m_iChooseBetID > int(bets.size())) m_iChooseBetID = 0;  // stakes that are no longer offered
  if (m_iChooseRoundID > int(rounds.size())) m_iChooseRoundID = 0;
  const Ref<Object> first = m_RoundTextAry[0]->object().parent();
  if (rounds.size() == 1) {
    first->setPos({0, 100, 0});
    RoundChooseClick(1);
  }
  if (rounds.size() == 2) first->setPos({-100, 100, 0});
  CheckStartBtnActive();
  Active(true);
}

void ChooseRoomCtrl::choose(int& choice, const std::vector<Ref<Object>>& lights, int index) {
  if (index > int(lights.size())) return;
  choice = index;
  for (int i = 1; const auto& light : lights) light->setActive(i++ == index);
  CheckStartBtnActive();
}

void ChooseRoomCtrl::BetChooseClick(int index) { choose(m_iChooseBetID, m_BetChooseLightAry, index); }
void ChooseRoomCtrl::RoundChooseClick(int index) { choose(m_iChooseRoundID, m_RoundChooseLightAry, index); }
void ChooseRoomCtrl::CheckStartBtnActive() { m_StarBtnObj->setActive(m_iChooseBetID >= 1 && m_iChooseRoundID >= 1); }

void ChooseRoomCtrl::StartBtnClick() {
  if (m_iChooseBetID < 1 || m_iChooseRoundID < 1 || m_SearchObj->activeSelf()) return;
  settings::setNumber(kLastBet, m_iChooseBetID);
  settings::setNumber(kLastRound, m_iChooseRoundID);
  start(search());
}

Routine ChooseRoomCtrl::search() {
  sounds->PlayOnce("SearchLoop", 1);
  m_SearchObj->setActive(true);
  started();
  co_await seconds(1);
  searches();
}

}  // namespace Fendlow
