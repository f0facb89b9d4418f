#include <algorithm>

// What a visit shows beside the spin itself: wins, errors, the extra bet, the testers' panel.
#include "app/config/refusal.h"
#include "app/text/localization_system.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "entry/loading/loading_bar.h"
#include "framework/game/bars/extra_bet.h"
#include "framework/game/cheat/cheat_panel.h"
#include "framework/game/downbar/game_down_bar.h"
#include "framework/game/downbar/game_down_bar_msg_mgr.h"
#include "framework/game/show/slot_reward_manager_v2.h"
#include "lobby/bars/lobby_top_bar.h"
#include "platform_slots/award/frame_controller.h"
#include "platform_slots/host/main_game_host.h"
#include "platform_slots/lobby/platform_slot_visit.h"
#include "platform_slots/lobby/slot_platform_lobby.h"
#include "platform_slots/pages/extra_bet.h"

REGISTER_COMPONENT(PX_VyrnSlotGame::PX_ExtraBetActive)

namespace VyrnSlotGame {

struct PlexaWinOdds {
  static constexpr double BIG_WIN_ODDS = 10, MEGA_WIN_ODDS = 25, SUPER_WIN_ODDS = 50;
};

bool PlatformSlotVisit::IsRewardEnd() const { return !m_SlotAwardMgr || m_SlotAwardMgr->IsRewardEnd(); }

void PlatformSlotVisit::SetDownBarMsg(std::string_view words) { m_SlotDownBar->MsgMgr->ShowWinMsg(words); }

double PlatformSlotVisit::GetCurrentFreeGameWinOdds(int64_t amount) const {
  const int64_t bet = m_PlayerBetData.totalBet();
  return bet > 0 ? double(amount / bet) : 0;
}

void PlatformSlotVisit::showBigWin(int64_t amount, double odds) {
  if (amount < 1) return m_SlotLobbyAgent->EnterProcEvent(Agent::ProcInputEvent::WinEffectFinish);
  const int tier = (odds >= PlexaWinOdds::BIG_WIN_ODDS) + (odds >= PlexaWinOdds::MEGA_WIN_ODDS) +
                   (odds >= PlexaWinOdds::SUPER_WIN_ODDS);
  setButtons(Buttons::SKIP);
  m_SlotAwardMgr->RewardShowWin(int32_t(std::min<int64_t>(amount, INT32_MAX)),
                                Common_SlotRewardManager_V2::AnimatorCtrl(tier), true, true);
}

void PlatformSlotVisit::CallPlatformRewardShow(int64_t total, int64_t shown) {
  log::write(log::Warning, text::format("FreeGameTotalWinValue{0}cur_BetVal{1}", {total, m_PlayerBetData.totalBet()}));
  log::write(log::Info, text::format("FreeGameSLotRewardTotal:{0}FreeGameTotalWinValue{1}", {shown, total}));
  showBigWin(shown, GetCurrentFreeGameWinOdds(total));
}

void PlatformSlotVisit::OnShowWinEffectProc() {
  const QEB_GAME_EX::AwardData& award = m_SlotLobbyAgent->AwardData;
  const bool isSpecial = m_SlotLobbyAgent->IsInSpecialGame;
  const bool showsTotal =
      isSpecial && !m_bVyrnIsEveryFreeGameShowReward && Sg_State == int(QEB_GAME_EX::SpecialGameState::END);
  const auto later = [this](float secs, Callback<void()> act) {
    tween::call(this, secs, std::move(act)).clock(By::Real);
  };

  if (award.m_fWinOdds > 0) later(0.3f, {m_SlotAwardMgr.get(), &Common_SlotRewardManager_V2::Common_Normal_Win_Audio});
  if (award.m_dThisWin > 0 && !isSpecial) later(0.3f, [] { QEB_GAME_EX::audio::once("normal_win01"); });
  if (award.m_dThisWin > 0 && isSpecial && !(showsTotal && award.m_dThisWin == award.m_dTotalWin))
    SetDownBarMsg("+" + text::number(award.m_dThisWin));

  if (!isSpecial && award.m_fWinOdds > PlexaWinOdds::BIG_WIN_ODDS)
    return showBigWin(int64_t(m_SlotLobbyAgent->WinAnimVal), award.m_fWinOdds);
  if (showsTotal) return showBigWin(int64_t(award.m_dTotalWin), GetCurrentFreeGameWinOdds(int64_t(award.m_dTotalWin)));
  later(isSpecial ? 0.25f : 1.5f, [this] { m_SlotLobbyAgent->EnterProcEvent(Agent::ProcInputEvent::WinEffectFinish); });
}

void PlatformSlotVisit::OnShowWinAnim() {
  m_SlotTopBar->purse.countAll();
  m_SlotDownBar->SetWinMoneyNow(int32_t(std::clamp<double>(m_SlotLobbyAgent->WinAnimVal, 0, INT32_MAX)));
}

void PlatformSlotVisit::OnEnterSpGame() {
  if (m_state.now() == WaitForProcEnd) {
    setButtons(Buttons::WAIT_TO_START);
    invoke({this, &PlatformSlotVisit::OnClickStartBtn}, 2);
    QEB_GAME_EX::Plexa_FrameControllerEx::FrameLightOffCB();
  }
  m_SlotTopBar->purse.countAll();
  SetDownBarMsg(LocalizationSystem::GetLocalizedValue("id_bar_win"));
}

void PlatformSlotVisit::OnShowFreeGameBarSpinTimes() {
  m_SlotDownBar->SetFreeTime(m_SlotLobbyAgent->FreeGameTimesNow + 1, m_SlotLobbyAgent->FreeGameTimesTotal);
  setButtons(Buttons::SHOW_FREE_TIME);
  SetDownBarMsg(LocalizationSystem::GetLocalizedValue("id_bar_win"));
}

void PlatformSlotVisit::OnSpGameEnded() {
  b_IsFreeGameEveryNextFeverNoWin = false;
  Sg_State = -1;
  setButtons(Buttons::DISABLE);
  m_SlotTopBar->purse.countAll();
  m_SlotDownBar->SetWinMoneyNow(0);
  m_SlotDownBar->MsgMgr->CloseMsg();
  SetDownBarMsg(LocalizationSystem::GetLocalizedValue("id_bar_win"));
}

// After a lost answer to a spin the game opens anew: its start tells what became of the round.
void PlatformSlotVisit::OnGameError() {
  constexpr int64_t kHasNotEnoughCoin = 21;  // the credit has fallen, and the word of it is still on its way
  const auto& names = m_SlotLobbyAgent->SlotGameConfig->NetworkSetting;
  const ErrorDetail& error = m_SlotLobbyAgent->InGameErrorObj;
  const bool isLostRound = m_SlotLobbyAgent->InGameErrorCode == ErrorCode::Network_SendCmdFail &&
                           error.Status != Vyrn::ResultStatus::InvalidToken &&
                           (error.CmdName == names.SpinCmdName || error.CmdName == names.NextFeverCmdName);
  const bool isTooPoor = m_SlotLobbyAgent->InGameErrorCode == ErrorCode::Network_RespError_Spin &&
                         error.CmdData["result"]["id"].whole() == kHasNotEnoughCoin;
  m_SlotLobbyAgent->EnterProcEvent(Agent::ProcInputEvent::ErrorAccepted);
  if (isLostRound && LoadingBar::openAnew()) return;
  if (isTooPoor && LoadingBar::openAnew())
    return TopViewModel::Tell(LocalizationSystem::GetLocalizedValue("id_platform_poor"));
  TopViewModel::tellLeaving(refusalText(m_SlotLobbyAgent->InGameErrorCode),
                            [] { PX_SlotPlatformLobby::Instance().CheckAndExitVyrnGame(); });
}

void PlatformSlotVisit::setUpExtraBet() {
  using Panel = PX_U_ExtraBetPanelCtrl;
  using PopIn = PX_VyrnSlotGame::PX_ExtraBetActive;
  const Json offer = QEB_GAME_EX::gameHost().ExtraBetData;
  if (!offer["Enable"].truth()) return;
  m_PlayerBetData.vecExtraBet = QEB_GAME_EX::numbersOf<int32_t>(offer["extra_bet_list"]);
  m_PlayerBetData.m_IsUseExtraBet = offer["Status"].truth();

  PX_U_GameDownBar& bar = *m_SlotDownBar;
  bar.SetExtraBetCalculateMode(PX_U_GameDownBar::ByLineBet);
  const bool isOffered = bar.SetExtraBetValue(m_PlayerBetData.vecExtraBet, m_PlayerBetData.m_IsUseExtraBet,
                                              !m_bIsInStartGameRecovery, 0.5f);
  const auto own = scene::one<QEB_GAME_EX::CustomExtraBetCtrlBase>();
  const Vec3 scale = PX_SlotPlatformLobby::Instance().vc3_ExtraContent;
  if (const auto popIn = scene::one<PopIn>(); popIn && isOffered) {
    if (own && own->m_imgExtraBetBg) popIn->SetExtraBetContentPic(own->m_imgExtraBetBg, scale);
    bar.SetExtraGameCB({popIn.get(), &PopIn::Init}, {popIn.get(), &PopIn::DoActive});
  }
  bar.SetExtraBetTurnCB({this, [this](bool isOn) {
    m_PlayerBetData.m_IsUseExtraBet = isOn;
    m_SlotDownBar->MsgMgr->CloseMsg();
    if (isOn) QEB_GAME_EX::audio::once("ExtraBetOpen");
  }});

  if (own) {
    constexpr void (Panel::* kContents[])(Ref<Picture>, Vec3) = {
        &Panel::SetExtraBetContent,        &Panel::SetExtraBetm_imContent1_2, &Panel::SetExtraBetm_imContent2,
        &Panel::SetExtraBetm_imContent2_2, &Panel::SetExtraBetm_imContent3,   &Panel::SetExtraBetm_imContent3_2};
    if (own->m_imgExtraBetBg) m_ExtraBetPannel->SetExtraBetBg(own->m_imgExtraBetBg);
    if (own->m_imgXBtn) m_ExtraBetPannel->SetExtraBetXButton(own->m_imgXBtn);
    for (size_t i = 0; i < std::min(std::size(kContents), own->m_imgContent.size()); ++i)
      if (own->m_imgContent[i]) (*m_ExtraBetPannel.*kContents[i])(own->m_imgContent[i], scale);
    if (!own->m_txtExplanatorytext.empty())
      m_ExtraBetPannel->m_txtA->text = LocalizationSystem::GetLocalizedValue(own->m_txtExplanatorytext);
  }
  PX_SlotPlatformLobby::ExtraBetOnCB();
}

void PlatformSlotVisit::createCheatPanel() {
  pX_UICheatPanel& panel =
      *scene::use("platform_slots/cheat_panel", m_SlotLobbyAgent->BarRootObj).get<pX_UICheatPanel>();
  panel.SetCheatItemBtnClickedCB({this, [this](int32_t key) { m_iSlotCheatKey = key; }});
  for (const auto& [name, key] :
       PX_VyrnSlotCheatKeyData::GetCheatKeyListByGameId(m_SlotLobbyAgent->SlotGameConfig->GameId))
    panel.AddItem(name, key);
  panel.AddItem("FreeGameNoWin", Callback<void()>{this, [this] { b_IsFreeGameEveryNextFeverNoWin = true; }});
}

}  // namespace VyrnSlotGame

void PX_VyrnSlotGame::PX_ExtraBetActive::SetExtraBetContentPic(Ref<Picture> picture, Vec3 scale) {
  m_img->picture = picture;
  m_img->object().setScale(scale);
}

void PX_VyrnSlotGame::PX_ExtraBetActive::Init() {
  if (!m_tf) m_tf = m_img->object();
  m_img->setEnabled(false);
  m_tf->setScale({});
}

void PX_VyrnSlotGame::PX_ExtraBetActive::DoActive(Callback<void()> done) {
  m_img->setEnabled(true);
  tween::scale(m_tf, {1, 1, 1}, 0.5f).ease(Ease::OutBack).onDone(std::move(done));
}
