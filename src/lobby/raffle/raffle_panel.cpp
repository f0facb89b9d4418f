/*
 * Turns touches and the controller's calls into what the raffle's window shows. A change of page
 * goes through enter(), which sets the side boxes and then the board, the music and the buttons. A
 * draw that is to be played comes in by OpenMainPanelAndDraw() instead, with its own music and
 * buttons. Both put winners on the board through DrawRaffle(). enter() does nothing while m_isOpen
 * is false, so the window has to be opened first.
 */
#include "lobby/raffle/raffle_panel.h"

#include "lobby/raffle/raffle_log.h"
#include "lobby/raffle/raffle_sounds.h"

REGISTER_COMPONENT(Raffle_MainPanelMgr)

using Raffle::sounds;

static constexpr Vec3 kShrunk{0.01f, 0.01f, 1};  // not 0, at which the board could not place its labels

void Raffle_MainPanelMgr::Init() {
  const auto on = [this](const Ref<Button>& button, Callback<void()> does) {
    button->click.add({this, [does] {
      sounds().Play(sounds().SE_BtnClick);
      does();
    }});
  };
  Raffle_BtnMgr& buttons = *m_BtnMgr;
  for (const Ref<Button>& closing : {buttons.m_btnOK, buttons.m_btnX}) on(closing, [this] { Toggle(false); });
  on(buttons.m_btnReturn, [this] { enter(Main); });
  // A second touch leads back to Main; from History this button goes straight to Info.
  on(buttons.m_btnInfo, [this] { enter(m_State == Info ? Main : Info); });
  on(buttons.m_btnHistory, [this] { enter(m_State == History ? Main : History); });
  on(buttons.m_btnSkip, [this] { m_LabelViewCtrl->Skip(); });
  // The callback is looked up at the touch, so it may be set after Init().
  on(buttons.m_btnTake, [this] { m_cbOnTakeBtnClick(); });
  on(buttons.m_btnDrawHistory, [this] { showHistory(true); });
  on(buttons.m_btnWinHistory, [this] { showHistory(false); });
  m_LightCtrl->StopEffect();
  m_QualifiedInfoCtrl->SetQualifiedInfo();
  object().setActive(false);
}

void Raffle_MainPanelMgr::_OpenPanel() {
  // A window that is still shrinking away is active, so it grows again from its present size
  // instead of jumping to the smallest.
  if (!object().activeSelf()) m_Window->setScale(kShrunk);
  m_isOpen = true;
  object().setIndex(-1);
  object().setActive(true);
  // The closing tween has to go, as its end would hide the window that has just been reopened.
  tween::killOn(m_Window);
  tween::scale(m_Window, {1, 1, 1}, 0.2f).ease(Ease::OutBack);
}

void Raffle_MainPanelMgr::Toggle(bool bOpen) {
  if (bOpen) {
    _OpenPanel();
    m_WinHistoryCtrl->LoadData(false);
    return enter(Main);
  }
  // Closing twice is harmless: the second call starts neither the tween nor the lobby's music
  // again.
  if (!std::exchange(m_isOpen, false)) return;
  tween::killOn(m_Window);
  tween::scale(m_Window, kShrunk, 0.2f).ease(Ease::InBack).onDone({this, [this] { object().setActive(false); }});
  Raffle::SoundManager::PlayLobbyBGM();
}

void Raffle_MainPanelMgr::OpenMainPanelAndDraw(Callback<void()> CB, bool bRightNow) {
  Raffle::SoundManager::FadeOutAndInBGM(sounds().BGM_Draw);
  _OpenPanel();
  // This sets the page without enter(), which would start the standby music and offer OK in the
  // middle of the draw.
  showAside(Main);
  m_BtnMgr->SwitchState(Raffle_BtnMgr::SKIP);
  m_WinHistoryCtrl->LoadData(true);
  DrawRaffle(raffle::PREVIOUS, bRightNow, {this, [this, CB, bRightNow] {
    const Raffle_Data& data = Raffle_Data::Instance();
    // Only a player who watched the draw is told that he won nothing; with bRightNow the result is
    // simply there. CB comes last in either case.
    if (!bRightNow && !data.CheckIsWinner()) m_MsgCtrl->ShowNoWin(data.isEnabled(raffle::CURRENT));
    CB();
  }});
}

void Raffle_MainPanelMgr::DrawRaffle(raffle::IssueIndex index, bool bRightNow, Callback<void()> endCB) {
  m_MsgCtrl->Hide();
  m_LabelViewCtrl->Issue(Raffle_Data::Instance().GetRaffleIssue(index));
  m_LabelViewCtrl->DrawRaffleResult(Raffle_Data::Instance().winners(index), bRightNow, endCB);
}

void Raffle_MainPanelMgr::showAside(State state) {
  m_State = state;
  m_InfoBox->setActive(state == Info);
  m_HistoryBg->setActive(state == History);
  // The list of wins is hidden for every page, so enter() must call this before showHistory(),
  // which may show it again.
  m_WinHistoryCtrl->Toggle(false);
}

void Raffle_MainPanelMgr::enter(State state) {
  if (!m_isOpen) return;
  if (state == Main_AfterDraw && (m_State == History || m_State == Info)) return;  // the player is reading
  Raffle::note("--- MainPanelMgr Btn State = " + std::string(enumName(state)), Raffle::LogType::Log);
  showAside(state);
  if (state == History) {
    sounds().Play(sounds().SE_BtnClick);  // as if its first tab had been touched
    showHistory(true);
    m_BtnMgr->SwitchState(Raffle_BtnMgr::RETURN_HISTORY);
  } else if (state == Info) {
    m_MsgCtrl->HideNowWinMsg();
    m_BtnMgr->SwitchState(Raffle_BtnMgr::RETURN_INFO);
  } else {
    Raffle::SoundManager::FadeOutAndInBGM(sounds().BGM_Standby);
    // Main_AfterDraw leaves the result of the draw on the board; only Main fills it anew.
    if (state == Main) _ShowMainPanel();
    m_BtnMgr->SwitchState(Raffle_BtnMgr::OK);
  }
}

void Raffle_MainPanelMgr::showResult() {
  if (m_State != History && m_State != Info) enter(Main);
}

void Raffle_MainPanelMgr::_ShowMainPanel() {
  const Raffle_Data& data = Raffle_Data::Instance();
  // At draw time the previous issue's winners appear at once, without the animation; otherwise the
  // board announces the draw that GetDrawTime() names.
  if (data.IsDrawTime()) return DrawRaffle(raffle::PREVIOUS, true);
  const auto [index, time] = data.GetDrawTime();
  m_LabelViewCtrl->SetLabelNum(data.GetLabelNum());
  m_LabelViewCtrl->Issue(data.GetRaffleIssue(index));
  m_LabelViewCtrl->ToggleIssue(true);
  m_MsgCtrl->Show(data.GetRaffleIssue(index), time);
}

void Raffle_MainPanelMgr::showHistory(bool ofDraws) {
  m_BtnMgr->SwitchHistoryType(ofDraws);
  m_WinHistoryCtrl->Toggle(!ofDraws);
  // The draws use the board itself, while the wins have their own list, for which the board is
  // emptied.
  if (ofDraws) return DrawRaffle(raffle::PREVIOUS2, true);
  m_LabelViewCtrl->ToggleIssue(false);
  m_LabelViewCtrl->SetLabelNum(0);
}

void Raffle_MainPanelMgr::showPrizes() {
  const Raffle_Data& data = Raffle_Data::Instance();
  m_txtBonus->text = m_txtMaxWin->text = std::to_string(data.GetMaxBonus());
  m_txtStartTime->text = data.shownTime(data.GetClaimTime().StartTime);
  m_txtEndTime->text = data.shownTime(data.GetClaimTime().EndTime);
}

void Raffle_MainPanelMgr::SyncCDTime(const std::string& CDTime, bool isToDraw) {
  m_txtCDTime->text = CDTime;
  m_ToDrawCD->setActive(isToDraw);
  m_GetWinCD->setActive(!isToDraw);
}
