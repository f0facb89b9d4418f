#include "games/table/quibb9/bottom_bar.h"

#include "framework/game/bars/top_bar.h"

REGISTER_COMPONENT(Quibb9::Q9_BottomUICtrl)

namespace Quibb9 {

using P = Q9_Protocol;

constexpr float kFacesDown = -120;  // while all chips are seen

void Q9_BottomUICtrl::onStart() {
  constexpr float kMargins = 110;
  const float room = m_CallBtn->object().size().x + m_BetBtn->object().size().y + kMargins;
  setViewWidth(Screen::first()->object().size().x - room);
  m_BetChipBaseCtrl->setActive(false);
  for (const auto& seat : seats->m_SeatCtrl) seat->s_StopCountDownEvent.add({this, &Q9_BottomUICtrl::OnSeatStopCount});
  m_BetBtn->down.add({this, [this](const Pointer&) {
    if (m_BetBtn->interactable) invoke({this, &Q9_BottomUICtrl::ActiveAutoBet}, 1);
  }});
  m_BetBtn->up.add({this, [this](const Pointer&) { cancelInvoke({this, &Q9_BottomUICtrl::ActiveAutoBet}); }});
  arm(P::None);
}

// --- the chips

void Q9_BottomUICtrl::Init() {
  if (m_BetChipList.size() != client->data.m_ThemeSetting.m_BetLevelList.size()) start(BetChipBaseSetUp());
  ChangeRightBtnState(None);
}

Routine Q9_BottomUICtrl::BetChipBaseSetUp() {
  for (const auto& chip : m_BetChipList) chip->object().destroy();
  m_BetChipList.clear();
  m_iChooseBetChipId = -1;
  m_BetChipUIState = Expand;
  m_FacesObj->setPos({m_FacesObj->pos().x, kFacesDown, 0});
  const size_t stakes = client->data.m_ThemeSetting.m_BetLevelList.size();
  for (size_t i = 0; i < stakes; ++i) {
    Object& made = m_BetChipBaseCtrl->clone(m_ScrollViewContent);
    made.name = "Chip " + text::number(i + 1);
    made.setActive(true);
    const Ref<Q9_ChipBaseCtrl> chip = made.get<Q9_ChipBaseCtrl>();
    chip->Set(int(i), Q9_ChipBaseCtrl::Big_Lie);
    chip->clicked.add({this, &Q9_BottomUICtrl::OnChipClick});
    m_BetChipList.push_back(chip);
  }
  CheckBalanceCanBet(client->link().money());
  co_await endOfFrame();
  constexpr float kRim = 16;
  const float width = m_ScrollViewContent->size().x, view = m_ScrollViewRect->size().x;
  m_ScrollViewRect->get<ScrollView>()->horizontal = view <= width;
  if (view > width) setViewWidth(width + kRim);
  m_fBetBaseExpandWidth = m_ScrollViewRect->size().x;
  m_fPosAfterCreateChip = m_fPosBeforePackUp = m_ScrollViewContent->pos();
}

bool Q9_BottomUICtrl::isChosenEnabled() const {
  return m_iChooseBetChipId >= 0 && m_BetChipList[size_t(m_iChooseBetChipId)]->IsEnable();
}

void Q9_BottomUICtrl::OnChipClick(int chip) {
  if (m_BetChipUIState == PackUp) return unfold();
  if (m_BetChipUIState == Tweening) return;
  if (messages->CurrentMsg() == "PleaseChooseBet" || messages->CurrentMsg() == "BalanceNotEnough")
    messages->HideErrorMsg();
  if (!m_BetChipList[size_t(chip)]->IsEnable())
    return messages->ShowError(Q9_ErrorMsgCtrl::Error, "BalanceNotEnough", true);
  sounds->PlayOnce("ChooseChip", 1);
  m_iChooseBetChipId = chip;
  CheckBet();
  fold();
  autoSet->takeChip(chip);
}

void Q9_BottomUICtrl::widenTo(float width) {
  tween::value(this, m_ScrollViewRect->size().x, width, 0.5f, {this, &Q9_BottomUICtrl::setViewWidth});
}

void Q9_BottomUICtrl::unfold() {
  sounds->PlayOnce("BtnClick", 1);
  m_BetChipUIState = Tweening;
  tween::move(m_FacesObj, {0, kFacesDown, 0}, 0.5f).only('y');
  drawChips(false);
  widenTo(m_fBetBaseExpandWidth);
  tween::move(m_ScrollViewContent, m_fPosBeforePackUp, 0.6f).only('x').onDone({this, [this] {
    m_BetChipUIState = Expand;
  }});
}

void Q9_BottomUICtrl::fold() {
  m_BetChipUIState = Tweening;
  m_fPosBeforePackUp = m_ScrollViewContent->pos();
  widenTo(m_fBetBasePackUpWidth);
  invoke({this,
          [this] {
    m_ScrollViewContent->setPos(m_fPosAfterCreateChip);
    drawChips(true);
  }},
         0.4);
  invoke({this,
          [this] {
    m_BetChipUIState = PackUp;
    tween::move(m_FacesObj, {}, 0.5f).only('y');
  }},
         0.5);
}

void Q9_BottomUICtrl::drawChips(bool onlyChosen) {
  for (int i = 0; const auto& chip : m_BetChipList) {
    const bool isChosen = i == m_iChooseBetChipId;
    chip->Set(i++, isChosen ? Q9_ChipBaseCtrl::Big_Stand : Q9_ChipBaseCtrl::Big_Lie);
    chip->object().setActive(isChosen || !onlyChosen);
  }
}

void Q9_BottomUICtrl::ChooseBetChip(int betChipID) {
  if (size_t(betChipID) >= m_BetChipList.size()) return;
  m_iChooseBetChipId = betChipID;
  if (m_BetChipUIState == PackUp) drawChips(true);
  if (m_BetChipUIState != Expand) return;
  if (messages->CurrentMsg() == "PleaseChooseBet") messages->HideErrorMsg();
  CheckBet();
  fold();
}

void Q9_BottomUICtrl::CheckBalanceCanBet(int32_t balance) {
  for (const auto& chip : m_BetChipList) chip->Active(int64_t(balance) >= int64_t(P::kRisk) * chip->amount());
  if (m_iChooseBetChipId >= 0 && !isChosenEnabled())
    messages->ShowError(Q9_ErrorMsgCtrl::Error, "BalanceNotEnough", false);
}

// --- the bet

void Q9_BottomUICtrl::CheckBet() {
  if (m_iChooseBetChipId >= 0 && takesBets()) ChangeRightBtnState(Betting);
}

void Q9_BottomUICtrl::OnBetBtnClick() {
  if (m_iChooseBetChipId < 0) return;
  if (!isChosenEnabled()) return stopAuto();
  if (!takesBets()) return;
  if (!autoSet->AutoBet()) sounds->PlayOnce("BtnClick", 1);
  const int32_t amount = m_BetChipList[size_t(m_iChooseBetChipId)]->amount();
  Purse& purse = seats->own().topBar->purse;  // the server holds what may be lost at most, and that doesn't show
  purse.stake(P::kRisk * amount);
  purse.begin();
  purse.count(P::kRisk * amount);
  client->SendBetReq(amount);
  seats->EnableCouchBtn(false);
  ChangeRightBtnState(StopBetting);
}

void Q9_BottomUICtrl::ActiveAutoBet() {
  OnBetBtnClick();
  autoSet->StartAutoBet();
}

void Q9_BottomUICtrl::CheckAutoBet() {
  if (autoSet->AutoBet()) OnBetBtnClick();
}

void Q9_BottomUICtrl::ChangeRightBtnState(RightBtnState state) {
  const PlayerCallInfo* hand = client->data.GetOwnPokeCallInfo();
  const bool mayDecide = state == Calling && !autoSet->AutoCall() && client->data.m_iBetAmt > 0 && hand &&
                         hand->m_iAct == P::None && hand->m_iOdds > 0 && !isNatural(hand->m_iPokeType);
  m_BetBtn->interactable = state == Betting && isChosenEnabled();
  m_CallBtn->object().setActive(mayDecide);
  m_FoldBtn->object().setActive(mayDecide);
  m_CallBtn->interactable = mayDecide && hand->m_iPokerPoint < 8;
  m_FoldBtn->interactable = mayDecide && hand->m_iPokerPoint > 3;
  m_AutoBetBtn->setActive(autoSet->AutoBet());
  m_HideBetBtn->setActive(state == Betting && !m_BetBtn->interactable);
  if (state == Betting || state == CallEnd) arm(P::None);
  if (state == Calling) m_bIsCallReqSent = false;
  if (state != Betting) return;
  m_bIsFirstTimeAskCall = true;
  CheckAutoBet();
}

// --- the third card

void Q9_BottomUICtrl::arm(P::ActType act) {
  m_armed = act;
  m_AutoCallBtn->setActive(act == P::Call);
  m_AutoFoldBtn->setActive(act == P::Fold);
}

void Q9_BottomUICtrl::decide(P::ActType act) {
  sounds->PlayOnce("BtnClick", 1);
  m_CallActType = act;
  IsCallOnMe() ? SendCallReq() : arm(act);
}

void Q9_BottomUICtrl::onDisarmBtnClick() {
  sounds->PlayOnce("BtnClick", 1);
  arm(P::None);
}

void Q9_BottomUICtrl::CheckCallOrFold() {
  const PlayerCallInfo* hand = client->data.GetOwnPokeCallInfo();
  if (!IsCallOnMe() || m_bIsCallReqSent || !hand || hand->m_iAct != P::None) return;
  if (autoSet->AutoCall()) {
    m_CallActType = autoSet->wouldCall(*hand) ? P::Call : P::Fold;
    seats->StopCallCountDown(client->data.m_iMySeatId + 1);
    m_bIsCallReqSent = true;
    return invoke({this, &Q9_BottomUICtrl::SendCallReq}, 0.5);
  }
  if (m_armed != P::None) {
    m_CallActType = m_armed;
    return SendCallReq();
  }
  if (std::exchange(m_bIsFirstTimeAskCall, false)) sounds->PlayOnce("CallOrFold", 1);
}

void Q9_BottomUICtrl::SendCallReq() {
  constexpr int32_t kMustCall = 3;
  m_bIsCallReqSent = true;
  seats->StopCallCountDown(client->data.m_iMySeatId + 1);
  const PlayerCallInfo* hand = client->data.GetOwnPokeCallInfo();
  if (hand && hand->m_iPokerPoint <= kMustCall) m_CallActType = P::Call;
  client->SendCallReq(m_CallActType);
  m_CallBtn->interactable = m_FoldBtn->interactable = false;
}

void Q9_BottomUICtrl::OnSeatStopCount(int32_t seat) {
  if (seat != client->data.m_iMySeatId || !takesCalls() || m_bIsCallReqSent || !IsCallOnMe()) return;
  m_CallActType = P::Fold;
  SendCallReq();
}

// --- playing by itself

void Q9_BottomUICtrl::ActiveAuto(bool active) {
  m_AutoSettingBtn->setActive(!active);
  m_StopAutoBtn->setActive(active);
  if (m_BetBtn->interactable) CheckAutoBet();
  if (m_CallBtn->interactable) CheckCallOrFold();
}

void Q9_BottomUICtrl::UpdateLeftBetTimes(int times) {
  m_LeftTimeTxt->text = times < 0 ? "~" : text::number(times);
  m_AutoBetBtn->setActive(times != 0 && autoSet->AutoBet());
}

void Q9_BottomUICtrl::OnAutoBetBtnClick() {
  sounds->PlayOnce("BtnClick", 1);
  autoSet->CancleAutoBet();
  m_AutoBetBtn->setActive(false);
}

void Q9_BottomUICtrl::OnAutoSettingBtnClick() {
  sounds->PlayOnce("BtnClick", 1);
  autoSet->Active(true);
}

void Q9_BottomUICtrl::OnStopAutoBtnClick() {
  sounds->PlayOnce("AutoPlayOff", 1);
  stopAuto();
}

void Q9_BottomUICtrl::stopAuto() {
  m_AutoBetBtn->setActive(false);
  autoSet->CancleAuto();
  ActiveAuto(false);
}

// --- faces

void Q9_BottomUICtrl::onFaceClick(int face) {
  if (!std::exchange(m_bCanSendFace, false)) return;
  invoke({this, [this] { m_bCanSendFace = true; }}, m_fFaceCdTimer);
  seats->own().ShowFace(face);
  client->SendFaceReq(face);
}

}  // namespace Quibb9
