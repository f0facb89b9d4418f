#include "games/table/quibb9/seats.h"

#include "framework/game/bars/top_bar.h"

REGISTER_COMPONENT(Quibb9::Q9_ResultAnimCtrl)
REGISTER_COMPONENT(Quibb9::Q9_SeatCtrl)
REGISTER_COMPONENT(Quibb9::Q9_SeatMgr)

namespace Quibb9 {

// --- what came of a hand

void Q9_ResultAnimCtrl::onCreate() {
  m_TotalWinNumOriPos = m_TotalWinNumTxt->object().pos();
  Init();
}

void Q9_ResultAnimCtrl::Init() {
  HidePokeAnim();
  m_ResultAnim->object().setActive(false);
  m_TotalWinNumTxt->object().setActive(false);
  m_TotalLoseNumTxt->object().setActive(false);
}

void Q9_ResultAnimCtrl::PlayPokeAnim(int32_t type, int32_t odds) {
  enum Tag { Flush, People, Run, RunOfOneSuit, Same, Eight, EightTwice, Nine, NineTwice };
  if (type < Normal || type > God9 || (type == Normal && odds < 3)) return;
  const bool isTwice = odds >= 2, isGod = isNatural(type);
  const Tag tag = type == Normal ? Flush
                  : type == God8 ? (isTwice ? EightTwice : Eight)
                  : type == God9 ? (isTwice ? NineTwice : Nine)
                                 : Tag(People + type - ThreePeople);
  const bool isYellow = type == Normal || (isGod && !isTwice);
  m_BaseImg->picture = m_LightImg->picture = tags[tag];
  m_CircleImg->picture = isYellow ? m_YellowCircleSprite : m_BlueCircleSprite;
  for (const auto& image : {m_BaseImg, m_LightImg}) image->nativeSize();
  m_PokeAnim->object().setActive(true);
  m_PokeAnim->play(type == Normal ? "Normal" : isYellow ? "Normal_Light" : "Good");
  if (isGod && seat->isOwn())
    sounds->PlayOnce(text::format("God{0}{1}", {type == God8 ? 8 : 9, isTwice ? "x2" : ""}), 1);
}

void Q9_ResultAnimCtrl::PlayResultAnim(int32_t winAmt, int32_t betAmt) {
  if (winAmt >= 0) {
    start(showWin(winAmt + betAmt));
    m_ResultAnim->object().setActive(true);
    m_ResultAnim->play(winAmt > 0 ? "Win" : "Flat");
  } else if (winAmt + betAmt < 0) {
    if (seat->isOwn()) seat->topBar->purse.end();
    start(showLoss(winAmt + betAmt, 3));
  }
  if (winAmt <= 0 || !seat->isOwn() || client->data.haveAllWon()) return;
  sounds->PlayOnce("PlayerWin", 1);
  sounds->PlayOnce("Win", 1);
}

Routine Q9_ResultAnimCtrl::showWin(int32_t amount) {
  constexpr float kTop = -115;
  const Ref<Object> number = m_TotalWinNumTxt->object();
  m_TotalWinNumTxt->text = text::format("+{0}", {amount});
  number->setPos(m_TotalWinNumOriPos);
  number->setActive(true);
  tween::move(number, {0, kTop, 0}, 3).only('y');
  co_await seconds(3);
  number->setActive(false);
  if (seat->isOwn()) seat->topBar->purse.end();
}

Routine Q9_ResultAnimCtrl::showLoss(int32_t amount, double secs) {
  m_TotalLoseNumTxt->text = text::number(amount);
  m_TotalLoseNumTxt->object().setActive(true);
  co_await seconds(secs);
  m_TotalLoseNumTxt->object().setActive(false);
}

// --- a seat

void Q9_SeatCtrl::onCreate() {
  m_PlayerName->object().parent()->setActive(false);
  m_CountCircleImg->object().setActive(false);
  m_FingerObj->setActive(false);
  for (const auto& face : m_FaceObjAry) face->setActive(false);
  Init();
}

void Q9_SeatCtrl::Init() {
  m_State = Idle;
  m_bIsBet = false;
  m_PokerInfoTxt->object().parent()->setActive(false);
}

void Q9_SeatCtrl::UpdateSeat(const PlayerInfo* info) {
  constexpr float kOwnHeight = 65, kHeight = 38;
  m_bSeated = info != nullptr;
  m_CouchBtn->object().setActive(!info);
  m_PlayerName->object().parent()->setActive(m_bSeated);
  if (!info) {
    if (m_State != CountDown) Init();  // that goes on, for whoever takes the seat
    m_FingerObj->setActive(false);
    m_CountCircleImg->object().setActive(false);
    return chips->DestroyPlayerChip(m_iSeatID);
  }
  ActiveCountCircle(true);
  m_PlayerName->text = info->m_sName;
  m_SeatBg->picture = isOwn() ? m_MySeatSprite : m_SeatSprite;
  m_SeatBg->nativeSize();
  if (!isOwn() && info->m_iFace < m_FaceObjAry.size()) ShowFace(info->m_iFace);
  m_PlayerInfoBg->setSize({m_PlayerInfoBg->size().x, isOwn() ? kOwnHeight : kHeight});
  m_PlayerBalance->text = isOwn() ? text::number(m_iBalance) : "";
}

void Q9_SeatCtrl::SetPokerInfo(int32_t type, int32_t point, int32_t odds) {
  static constexpr std::string_view kKeys[] = {"PokerPoint", "ThreePeople", "Straight", "Straight_Flush",
                                               "Three",      "God8",        "God9"};
  m_State = ShowPoker;
  if (size_t(type) < std::size(kKeys)) m_PokerInfoTxt->text = text::format(words->GetMultLangTxt(kKeys[type]), {point});
  if (odds > 1) m_PokerInfoTxt->text += " " + text::format(words->GetMultLangTxt("PokerOdds"), {odds});
  invoke({this, [this] { m_PokerInfoTxt->object().parent()->setActive(m_State != Idle); }}, 0.5);
}

void Q9_SeatCtrl::StartCount(float duration) {
  if (m_State == CountDown || m_State == BetEnd || m_State == CallEnd) return;
  if (isOwn()) sounds->playOn(0, "Clock");
  tween::killOn(m_CountCircleImg);
  m_CountCircleImg->fill = 1;
  m_CountCircleImg->color = {0.3f, 0.95f, 0.35f, 1};
  ActiveCountCircle(true, CountDown);
  tween::fill(m_CountCircleImg, 0, std::max(duration, 0.f)).ease(Ease::Linear).onDone({this, &Q9_SeatCtrl::StopCount});
}

void Q9_SeatCtrl::onUpdate() {
  if (isOwn() && std::exchange(m_iBalance, topBar->purse.shown()) != topBar->purse.shown()) start(swellBalance());
  if (m_State != CountDown) return;
  if (m_CountCircleImg->fill < 0.5f) m_CountCircleImg->color = {1, 0.85f, 0.2f, 1};
  if (m_CountCircleImg->fill < 0.25f) m_CountCircleImg->color = {1, 0.25f, 0.2f, 1};
}

void Q9_SeatCtrl::StopCount() {
  if (m_State == CountDownEnd) return;
  ActiveCountCircle(false, CountDownEnd);
  m_CountCircleImg->fill = 0;
  s_StopCountDownEvent(m_iSeatID);
}

void Q9_SeatCtrl::ActiveCountCircle(bool active, State state) {
  if (state != Idle) m_State = state;
  if (!active && isOwn()) sounds->StopSoundByOrder(0);
  m_CountCircleImg->object().setActive(active && m_bSeated && m_State == CountDown);
}

void Q9_SeatCtrl::UpdateBet(int32_t bet) {
  if (m_bIsBet || bet <= 0) return;
  m_bIsBet = true;
  m_State = BetEnd;
  m_ResultAnimCtrl->PlayBetAnim(bet);
  chips->PlayerBet(m_iSeatID, m_ChipStartPos, bet);
  if (isOwn()) topBar->purse.count(-bet);
  ActiveCountCircle(false);
}

Routine Q9_SeatCtrl::swellBalance() {
  const Ref<Object> label = m_PlayerBalance->object();
  tween::scale(label, {1.4f, 1.4f, 1}, 0.25f);
  co_await seconds(0.25);
  m_PlayerBalance->text = isOwn() ? text::number(m_iBalance) : "";
  tween::scale(label, {1, 1, 1}, 0.25f);
}

void Q9_SeatCtrl::ShowFace(int32_t face) { start(showFor(m_FaceObjAry.at(size_t(face)), 3)); }
void Q9_SeatCtrl::ShowFinger() { start(showFor(m_FingerObj, 5)); }

Routine Q9_SeatCtrl::showFor(Ref<Object> sign, double secs) {
  sign->setActive(true);
  co_await seconds(secs);
  sign->setActive(false);
}

void Q9_SeatCtrl::OnCouchBtnClick() {
  sounds->PlayOnce("ChangeSeat", 1);
  client->SendChangeSeatReq(m_iSeatID);
  couchTaken();
}

// --- all of them

void Q9_SeatMgr::onStart() {
  constexpr float kNarrow = 1.34f, kBase = 1.33f;
  const Vec2 screen = Screen::first()->object().size();
  const float ratio = screen.x / screen.y, extra = ratio - kBase;
  for (const auto& seat : m_SeatCtrl) seat->couchTaken.add({this, [this] { EnableCouchBtn(false); }});
  if (ratio <= kNarrow) return;
  const int middle = Q9_Protocol::kSeats / 2;
  const Vec3 gap = m_GapBetweenSeatBase + m_DeltaBetweenSeat * extra;
  for (int k = 0; k < Q9_Protocol::kSeats; ++k)
    if (k != middle)
      m_SeatCtrl[size_t(k)]->object().setPos({float(middle - k) * (m_CenterSeatPos.x + gap.x),
                                              m_CenterSeatPos.y + gap.y * float(std::abs(k - middle)), 0});
}

void Q9_SeatMgr::Init() {
  for (const auto& seat : m_SeatCtrl) seat->Init();
  m_BankerSeatCtrl->Init();
}

void Q9_SeatMgr::UpdatePlayerInfo() {
  for (const auto& seat : m_SeatCtrl) seat->UpdateSeat(client->data.playerAt(seat->m_iSeatID));
}

void Q9_SeatMgr::PersonLeaveSeat(int32_t from, const PlayerInfo& info) {
  m_SeatCtrl.at(size_t(from))->UpdateSeat(nullptr);
  own().UpdateSeat(&info);
}

void Q9_SeatMgr::UpdateBetting() {
  for (const PlayerInfo& player : client->data.m_PlayerInfoList)
    if (size_t(player.m_iSeatID) < m_SeatCtrl.size()) m_SeatCtrl[size_t(player.m_iSeatID)]->UpdateBet(player.m_iBet);
}

void Q9_SeatMgr::WaitToBet() {
  for (const auto& seat : m_SeatCtrl) seat->StartCount(client->data.m_fLeftBetTime - 0.5f);
}

void Q9_SeatMgr::WaitToCall() {
  const CallStateData& state = client->data.m_CallStateData;
  m_SeatCtrl.at(size_t(state.m_iNowCall))->StartCount(state.m_fLeftTime - 0.5f);
}

void Q9_SeatMgr::StopCallCountDown(int32_t nowCall) {
  for (const auto& seat : m_SeatCtrl)
    if (seat->m_iSeatID < nowCall) seat->ActiveCountCircle(false, Q9_SeatCtrl::CallEnd);
}

void Q9_SeatMgr::ShowPokerInfo(const PlayerCallInfo& info) {
  m_SeatCtrl.at(size_t(info.m_iSeatID))->SetPokerInfo(info.m_iPokeType, info.m_iPokerPoint, info.m_iOdds);
}

void Q9_SeatMgr::ShowOwnPokerInfo() {
  if (const PlayerCallInfo* own = client->data.GetOwnPokeCallInfo()) ShowPokerInfo(*own);
}

void Q9_SeatMgr::ShowAllPokerInfo() {
  for (const auto& [seat, info] : client->data.m_CallStateData.m_PlayerCallInfoDic) ShowPokerInfo(info);
}

void Q9_SeatMgr::ShowBankerPokerInfo() {
  const Hand& hand = client->data.m_BankerInfo;
  m_BankerSeatCtrl->SetPokerInfo(hand.type, hand.points, hand.odds);
}

void Q9_SeatMgr::ShowFinger() {
  if (std::exchange(m_bIsFirstShowFinger, false)) own().ShowFinger();
}

void Q9_SeatMgr::EnableCouchBtn(bool enable) {
  for (const auto& seat : m_SeatCtrl) seat->m_CouchBtn->interactable = enable;
}

}  // namespace Quibb9
