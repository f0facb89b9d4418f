#include "games/table/baccarat/drawing.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(Baccarat_Drawing)
REGISTER_COMPONENT(BaccaratSpeed_Drawing)

using namespace baccarat;

namespace {
constexpr double kBreath = 0.1;
}

Routine Baccarat_Drawing::_Deal_4_Card() {
  m_ModelCtrl->SetModelAni(Model::Deal4);
  for (const auto wait : {Move::Deal4CardNumFirst, Move::Deal4CardNumSecond}) {
    co_await m_PokerMoveCtrl->delay(wait);
    m_PokerMoveCtrl->countOff(2);
  }
  co_await m_ModelCtrl->finished();
}

Routine Baccarat_Drawing::playOut() {
  co_await Squeeze4SeePoker();
  co_await Open4Poker();
  const ADDTYPE PokerType = CheckCard(data().m_vecDrawingInfo);
  if (PokerType == ADDTYPE::Player) co_await SqueezeCheckPoker(BetNum_Player, Move::OpenPlayerAdd, false);
  if (PokerType == ADDTYPE::Banker) co_await SqueezeCheckPoker(BetNum_Banker, Move::OpenBankerAdd, false);
  if (PokerType == ADDTYPE::TwoSame) co_await SqueezeCheckTwoPoker();
  if (PokerType != ADDTYPE::TwoDiffer) co_return;
  co_await SqueezeCheckPoker(BetNum_Player, Move::OpenDifferDealPlayer, true);
  co_await SqueezeCheckPoker(BetNum_Banker, Move::OpenDifferDealBanker, true);
}

Routine Baccarat_Drawing::Open4Poker() {
  m_PokerMoveCtrl->Open4Poker();
  for (const int side : {BetNum_Player, BetNum_Banker}) {
    const int point = twoCardPoint(data().m_vecDrawingInfo[size_t(side)]);
    voices->PlayPoint4Voice(side, point);
    co_await m_PokerMoveCtrl->delay(side == BetNum_Player ? Move::Open4Player : Move::Open4Banker);
    m_PanelInfo->showPokePoint(side, point);
  }
  co_await m_ModelCtrl->finished();
  co_await seconds(kBreath);
}

void Baccarat_Drawing::dealThird(int side) {
  audio->speak(side == BetNum_Player ? Audio::PlayerDeal : Audio::BankerDeal);
  m_ModelCtrl->SetModelAni(side == BetNum_Player ? Model::DealPlayer : Model::DealBanker);
}

void Baccarat_Drawing::dealBothThirds() {
  audio->speak(Audio::TwoDeal);
  m_ModelCtrl->SetModelAni(Model::DealAll);
}

Routine Baccarat_Drawing::showBothTotals() {
  co_await m_PokerMoveCtrl->delay(Move::OpenSameDealPlayer);
  m_PanelInfo->showPokePoint(BetNum_Player, totalOf(BetNum_Player));
  co_await m_PokerMoveCtrl->delay(Move::OpenSameDealBanker);
  m_PanelInfo->showPokePoint(BetNum_Banker, totalOf(BetNum_Banker));
  co_await m_ModelCtrl->finished();
}

// --- where the players squeeze

Routine Baccarat_Drawing::squeeze(bool deal4) {
  m_MessageCtrl->ShowMessageHint(LocalizationSystem::GetLocalizedValue("id_round_squeeze"), true);
  audio->speak(Audio::SqueezingStart);
  co_await m_PokerSeeMgr->countDown(deal4, join->hasBet());
  if (!deal4) audio->speak(Audio::SqueezingEnd);
}

void Baccarat_Drawing::pointAt(int side) {
  m_ModelCtrl->SetModelAni(side == BetNum_Player ? Model::PointPlayer : Model::PointBanker);
  voices->PlayPoint1Voice(side, totalOf(side));
}

Routine Baccarat_Drawing::Squeeze4SeePoker() {
  m_PokerSeeMgr->ShowPokerCheckUI();
  co_await squeeze(true);
}

Routine Baccarat_Drawing::SqueezeCheckPoker(int side, Move::DelayIndex untilOpen, bool isOneOfTwo) {
  dealThird(side);
  m_PokerMoveCtrl->countOff(1);
  co_await m_ModelCtrl->finished();
  m_PokerSeeMgr->showPokerCheckUIDown(side);
  co_await squeeze(false);
  m_PokerMoveCtrl->openAdd(side);
  co_await m_PokerMoveCtrl->delay(untilOpen);
  m_PanelInfo->showPokePoint(side, totalOf(side));
  co_await m_ModelCtrl->finished();
  pointAt(side);
  if (!isOneOfTwo) co_await m_ModelCtrl->finished();
  co_await voices->finished();
  m_ModelCtrl->SetModelAni(Model::Idle);
  co_await seconds(kBreath);
}

Routine Baccarat_Drawing::SqueezeCheckTwoPoker() {
  dealBothThirds();
  m_PokerMoveCtrl->countOff(1);
  co_await m_PokerMoveCtrl->delay(Move::SameDealCardNum);
  m_PokerMoveCtrl->countOff(1);
  co_await m_ModelCtrl->finished();
  for (const int side : {BetNum_Player, BetNum_Banker}) m_PokerSeeMgr->showPokerCheckUIDown(side);
  co_await squeeze(false);
  m_PokerMoveCtrl->OpenAllAdd();
  co_await showBothTotals();
  for (const int side : {BetNum_Player, BetNum_Banker}) {
    pointAt(side);
    co_await m_ModelCtrl->finished();
    co_await voices->finished();
  }
  co_await seconds(kBreath);
}

// --- in a speed room

Routine BaccaratSpeed_Drawing::Squeeze4SeePoker() {
  m_PokerSeeMgr->ShowPokerCheckUI();
  co_await seconds(kBreath);
}

Routine BaccaratSpeed_Drawing::SqueezeCheckPoker(int side, Move::DelayIndex untilOpen, bool) {
  dealThird(side);
  co_await seconds(side == BetNum_Player ? 1.7 : 2);
  m_PokerMoveCtrl->countOff(1);
  co_await m_ModelCtrl->finished();
  m_PokerSeeMgr->showPokerCheckUIDown(side);
  co_await seconds(kBreath);
  m_PokerMoveCtrl->openAdd(side);
  voices->PlayPoint1Voice(side, totalOf(side), m_PokerMoveCtrl->m_fDelayTimeList[untilOpen]);
  co_await m_PokerMoveCtrl->delay(untilOpen);
  m_PanelInfo->showPokePoint(side, totalOf(side));
  co_await m_ModelCtrl->finished();
  co_await voices->finished();
  co_await seconds(kBreath);
}

Routine BaccaratSpeed_Drawing::SqueezeCheckTwoPoker() {
  dealBothThirds();
  co_await m_PokerMoveCtrl->delay(Move::SameDealCardNum);
  m_PokerMoveCtrl->countOff(2);
  co_await m_ModelCtrl->finished();
  for (const int side : {BetNum_Player, BetNum_Banker}) m_PokerSeeMgr->showPokerCheckUIDown(side);
  co_await seconds(kBreath);
  m_PokerMoveCtrl->OpenAllAdd();
  const std::vector<float>& delays = m_PokerMoveCtrl->m_fDelayTimeList;
  voices->PlayPoint2Voice(totalOf(BetNum_Player), totalOf(BetNum_Banker), delays[Move::OpenSameDealPlayer],
                          delays[Move::OpenSameDealBanker]);
  co_await showBothTotals();
  co_await voices->finished();
  co_await seconds(kBreath);
}
