#include "games/table/quibb9/cards.h"

#include <cmath>

#include "games/table/common/cards/squeeze_card.h"

REGISTER_COMPONENT(Quibb9::Q9_PokerBaseCtrl)
REGISTER_COMPONENT(Quibb9::Q9_PokerAnimCtrl)
REGISTER_COMPONENT(Quibb9::Q9_PokerMgr)

namespace Quibb9 {

using P = Q9_Protocol;

void Q9_PokerBaseCtrl::Set(uint8_t card) {
  if (card < 52) m_PokerFront->picture = table::cardFace(card / 13, card % 13);
}

// --- the cards of a seat

void Q9_PokerAnimCtrl::AddPoker(Ref<Q9_PokerBaseCtrl> card) {
  m_PokerList.push_back(card);
  m_State = Close;
}

void Q9_PokerAnimCtrl::paint(const Cards& faces) {
  m_State = Open;
  for (size_t i = 0; i < m_PokerList.size() && i < faces.size(); ++i) m_PokerList[i]->Set(faces[i]);
}

void Q9_PokerAnimCtrl::ShowOwnPoker(const Cards& faces) {
  paint(faces);
  start(turnOwn());
}

void Q9_PokerAnimCtrl::ShowOtherPoker(const Cards& faces) {
  paint(faces);
  start(turnOther());
}

void Q9_PokerAnimCtrl::OpenCallPoker(const Cards& faces) {
  paint(faces);
  if (m_PokerList.size() > 2) m_PokerList[2]->ShowPokerFront();
}

void Q9_PokerAnimCtrl::showTag() {
  const Q9_GameData& data = cards->client->data;
  if (seat->m_iSeatID == P::kBanker)
    return seat->m_ResultAnimCtrl->PlayPokeAnim(data.m_BankerInfo.type, data.m_BankerInfo.odds);
  const auto info = data.m_CallStateData.m_PlayerCallInfoDic.find(seat->m_iSeatID);
  if (info != data.m_CallStateData.m_PlayerCallInfoDic.end() && hasAll(info->second.m_PlayerPoke))
    cards->ShowResultAnim(info->second);
}

static std::string anyTurn() { return Random::global().range(0, 2) == 0 ? "ShowPoke_01" : "ShowPoke_02"; }

Routine Q9_PokerAnimCtrl::turnOwn() {
  constexpr float kApart = 40, kEdgeOn = 0.15f;
  for (size_t i = 0; i < m_PokerList.size(); ++i)
    tween::move(m_PokerList[i]->object(), {i ? kApart : -kApart, 0, 0}, 0.25f).only('x');
  co_await seconds(0.25);
  cards->sounds->PlayOnce(anyTurn(), 1);
  for (const auto& card : m_PokerList) tween::scale(card->object(), {0, 1, 1}, kEdgeOn).ease(Ease::Linear);
  co_await seconds(kEdgeOn);
  for (const auto& card : m_PokerList) {
    card->ShowPokerFront();
    tween::scale(card->object(), {1, 1, 1}, 0.5f - kEdgeOn);
  }
  showTag();
}

Routine Q9_PokerAnimCtrl::turnOther() {
  constexpr float kSize = 0.9f;
  for (const auto& card : m_PokerList) {
    tween::move(card->object(), {}, 0.5f).only('x');
    tween::turn(card->object(), {}, 0.5f);
  }
  co_await seconds(0.5);
  cards->sounds->PlayOnce(anyTurn(), 1);
  for (const auto& card : m_PokerList) tween::scale(card->object(), {0, kSize, 1}, 0.1f).ease(Ease::Linear);
  co_await seconds(0.1);
  for (const auto& card : m_PokerList) {
    card->ShowPokerFront();
    tween::scale(card->object(), {kSize, kSize, 1}, 0.15f);
  }
  co_await seconds(0.15);
  for (size_t i = 0; i < m_PokerList.size(); ++i) {
    const Vec3 rest = cards->others.rest[i];
    tween::move(m_PokerList[i]->object(), {rest.x, rest.y, 0}, 0.25f);
    tween::turn(m_PokerList[i]->object(), {0, 0, rest.z}, 0.25f);
  }
  showTag();
}

void Q9_PokerAnimCtrl::GoDown() { start(slideDown()); }

Routine Q9_PokerAnimCtrl::slideDown() {
  constexpr float kWay = 100;
  seat->m_ResultAnimCtrl->HidePokeAnim();
  tween::move(object(), {0, object().pos().y - kWay, 0}, 0.5f).only('y');
  co_await seconds(0.5);
  const auto& draws = cards->client->data.m_PlayerDrawInfoDic;
  if (const auto draw = draws.find(seat->m_iSeatID); draw != draws.end())
    seat->m_ResultAnimCtrl->PlayResultAnim(draw->second.totalWin(), draw->second.m_iBet);
}

bool Q9_PokerAnimCtrl::FinalPokeProtect(const Cards& faces) {
  const size_t due = faces[2] == kNoCard ? 2 : 3;
  if (hasAll(faces)) return false;
  log::write(log::Warning, text::format("[Call SeatId = {0}]Poker Number Error!!", {seat->m_iSeatID}));
  clear();
  for (size_t i = 0; i < due; ++i) cards->PokerNumErrorProtect(int(i) + 1, seat->m_iSeatID);
  paint(faces);
  for (const auto& card : m_PokerList) card->ShowPokerFront();
  if (seat->isOwn() && due == 3) m_PokerList[2]->object().setIndex(m_PokerList[0]->object().index());
  return true;
}

void Q9_PokerAnimCtrl::clear() {
  for (const auto& card : m_PokerList) card->object().destroy();
  m_PokerList.clear();
}

void Q9_PokerAnimCtrl::Reset() {
  stopAll();
  tween::killOn(object());
  clear();
  m_State = None;
  seat->m_ResultAnimCtrl->stopAll();
  seat->m_ResultAnimCtrl->Init();
  object().setPos(m_OriPos);
}

// --- the deal

void Q9_PokerMgr::onCreate() {
  m_PokerBase->setActive(false);
  m_CallLightObj->setActive(false);
  m_CheckCallPokeCtrl->finished.add({this, &Q9_PokerMgr::OnCheckCallPokeAnimFinish});
}

void Q9_PokerMgr::Deal() {
  m_bIsSelfCall = false;
  start(DealHandle());
}

Routine Q9_PokerMgr::DealHandle() {
  for (const int round : {1, 2}) {
    for (const auto& seat : seats->m_SeatCtrl) {
      if (!seat->IsBet()) continue;
      CreatePokerAndDeal(round, seat->m_iSeatID);
      co_await seconds(m_fDealGap);
    }
    CreatePokerAndDeal(round, P::kBanker);
    co_await seconds(round == 1 ? m_fDealGap : m_fDealTime);
  }
  dealt();
}

Ref<Object> Q9_PokerMgr::makeCard(int32_t seat) {
  const Ref<Object> card = m_PokerBase->clone(m_PokerBase->parent());
  card->name = "Card " + text::number(holder(seat).list().size() + 1);
  card->setParent(holder(seat).object(), Keep::World);
  card->setActive(true);
  holder(seat).AddPoker(card->get<Q9_PokerBaseCtrl>());
  return card;
}

void Q9_PokerMgr::CreatePokerAndDeal(int round, int32_t seat) {
  constexpr float kPale = 0.3f, kOthersSize = 0.9f;
  if (int(holder(seat).list().size()) >= round) return;
  sounds->PlayOnce("Deal", 0.5f);
  const Ref<Object> card = makeCard(seat);
  const Places& places = placesOf(seat);
  const size_t place = size_t(round - 1);
  const bool isOwn = &places == &own;
  card->setScale(isOwn ? Vec3{1, 1, 1} : Vec3{kOthersSize, kOthersSize, 1});
  tween::move(card, {places.dealX[place], 0, 0}, m_fDealTime);
  tween::turn(card, {0, 0, places.dealTurn[place]}, m_fDealTime);
  const Ref<Image> back = holder(seat).list().back()->m_PokerBack;
  back->color.a = kPale;
  tween::fade(back, 1, m_fDealTime);
  if (isOwn && round == 2) invoke({this, &Q9_PokerMgr::ShowOwnPoker}, m_fDealTime);
  if (isOwn && round == 3) {  // it comes to lie under the first
    const Ref<Object> first = holder(seat).list()[0]->object();
    tween::move(first, {}, m_fDealTime).only('x');
    card->setIndex(first->index());
  }
}

void Q9_PokerMgr::ShowOwnPoker() {
  const PlayerCallInfo* info = client->data.GetOwnPokeCallInfo();
  if (!info) return;
  holder(info->m_iSeatID).ShowOwnPoker(info->m_PlayerPoke);
  if (hasAll(*info)) seats->ShowOwnPokerInfo();
}

void Q9_PokerMgr::FirstShow() {
  for (const auto& [seat, info] : client->data.m_CallStateData.m_PlayerCallInfoDic) {
    if (seat == client->data.m_iMySeatId || !isNatural(info.m_iPokeType)) continue;
    holder(seat).ShowOtherPoker(info.m_PlayerPoke);
    seats->ShowPokerInfo(info);
  }
  if (isNatural(client->data.m_BankerInfo.type)) {
    holder(P::kBanker).ShowOtherPoker(client->data.m_BankerInfo.cards);
    seats->ShowBankerPokerInfo();
  }
  firstShown();
}

// --- who calls

void Q9_PokerMgr::ShowCallLight(int32_t seat) {
  m_CallLightObj->setActive(seat >= 0);
  if (seat < 0) return;
  const Vec3 way = m_PlayerPos.at(size_t(seat))->worldPos() - m_BankerPos->worldPos();
  m_CallLightObj->setAngles({0, 0, std::atan2(way.y, way.x) * kDegrees + 90});  // the light is drawn downwards
}

void Q9_PokerMgr::SelfCall() {
  const PlayerCallInfo* info = client->data.GetOwnPokeCallInfo();
  if (m_bIsSelfCall || !info) return;
  if (info->m_iAct == P::None) return seats->WaitToCall();
  m_bIsSelfCall = true;
  if (info->m_iAct == P::Fold) return callOver();
  CreatePokerAndDeal(3, info->m_iSeatID);
  invoke({this,
          [this] {
    if (const PlayerCallInfo* own = client->data.GetOwnPokeCallInfo())
      m_CheckCallPokeCtrl->ShowCheckCall(own->m_PlayerPoke);
  }},
         0.5);
}

void Q9_PokerMgr::OnCheckCallPokeAnimFinish() {
  const PlayerCallInfo* info = client->data.GetOwnPokeCallInfo();
  if (!info) return;
  holder(info->m_iSeatID).OpenCallPoker(info->m_PlayerPoke);
  seats->ShowOwnPokerInfo();
  callOver();
}

void Q9_PokerMgr::OtherCall() {
  const CallStateData& state = client->data.m_CallStateData;
  const auto info = state.m_PlayerCallInfoDic.find(state.m_iNowCall);
  if (info == state.m_PlayerCallInfoDic.end()) return;
  if (info->second.m_iAct == P::Call) CreatePokerAndDeal(3, state.m_iNowCall);
  if (info->second.m_iAct == P::None) seats->WaitToCall();
}

// --- the draw

Routine Q9_PokerMgr::DrawHandle() {
  const Hand banker = client->data.m_BankerInfo;
  if (banker.cards[2] != kNoCard) {
    CreatePokerAndDeal(3, P::kBanker);
    co_await seconds(m_fDealTime);
  }
  co_await seconds(0.5);
  const auto infos = client->data.m_CallStateData.m_PlayerCallInfoDic;
  for (const auto& [seat, info] : infos)
    if (!holder(seat).FinalPokeProtect(info.m_PlayerPoke) && holder(seat).state() == Q9_PokerAnimCtrl::Close &&
        seat != client->data.m_iMySeatId)
      holder(seat).ShowOtherPoker(info.m_PlayerPoke);
  seats->ShowAllPokerInfo();
  if (holder(P::kBanker).state() == Q9_PokerAnimCtrl::Close) {
    holder(P::kBanker).ShowOtherPoker(banker.cards);
    seats->ShowBankerPokerInfo();
  }
  co_await seconds(2);
  for (const auto& cards : m_PokerCtrlAry)
    if (cards->seat->m_iSeatID != P::kBanker && cards->state() == Q9_PokerAnimCtrl::Open) cards->GoDown();
  drawn();
}

void Q9_PokerMgr::PokerNumErrorProtect(int round, int32_t seat) {
  const Ref<Object> card = makeCard(seat);
  const Vec3 rest = placesOf(seat).rest[size_t(round - 1)];
  const float size = &placesOf(seat) == &own ? 1 : 0.9f;
  card->setScale({size, size, 1});
  card->setPos({rest.x, rest.y, 0});
  card->setAngles({0, 0, rest.z});
}

void Q9_PokerMgr::ShowResultAnim(const PlayerCallInfo& info) {
  holder(info.m_iSeatID).seat->m_ResultAnimCtrl->PlayPokeAnim(info.m_iPokeType, info.m_iOdds);
}

void Q9_PokerMgr::CleanAllPoker() {
  for (const auto& cards : m_PokerCtrlAry) cards->Reset();
}

}  // namespace Quibb9
