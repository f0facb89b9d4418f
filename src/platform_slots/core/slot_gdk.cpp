/*
 * Carries the platform's calls to the slot. Settings go into static data that outlasts a scene,
 * while commands go to the current SceneHost and are dropped when there is none. Spin and fever
 * replies are handed to the host at once; start data is only stored, to be picked up later.
 * Queries answer with null or None when no scene is loaded, so callers must be ready for that.
 */
#include "platform_slots/core/slot_gdk.h"

#include "platform_slots/core/mult_lang.h"
#include "platform_slots/core/scene_host.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/core/slot_base_func.h"

using GdkData = QEB_GAME_EX::SlotGameDataEx;
using GdkHost = QEB_GAME_EX::SceneHost;

SlotGDK& SlotGDK::Instance() {
  static SlotGDK* const instance = new SlotGDK;  // listeners may go after every static has
  return *instance;
}

// It logs the failure itself, so callers can simply return on false.
bool SlotGDK::CheckMainGameHostExist() const {
  if (!GdkHost::current) log::write(log::Failure, "MainGameHostEx not found");
  return bool(GdkHost::current);
}

void SlotGDK::InitGame() {
  if (GdkHost::current) GdkHost::current->Init();
}

void SlotGDK::ShowGameStartTips() {
  if (GdkHost::current) GdkHost::current->CheckShowTips();
}

// A hyphen is accepted for the underscore, so "zh-Hant" selects zh_Hant.
void SlotGDK::SetUsingLanguage(std::string_view code) { QEB_GAME_EX::MultLang::SetNowLang(code); }

// The values are only stored; nothing that is already laid out is told of the change.
void SlotGDK::SetScreenOption(Vec2 offset, float scale) {
  GdkData::s_ScreenOffsetV2 = offset;
  GdkData::s_fScreenScale = scale;
}

void SlotGDK::SetBottomBarInfo(std::string name, int32_t depth, Vec3 coin, Vec3 spinBtn, Vec3 totalBet) {
  GdkData::s_sBottomBarName = std::move(name);
  GdkData::s_iBottomPanelDepth = depth;
  GdkData::s_BottomCoinNumberPosV3 = coin;
  GdkData::s_BottomSpinBtnPosV3 = spinBtn;
  GdkData::s_BottomTotalBetPosV3 = totalBet;
}

void SlotGDK::SetBetInfo(int32_t linesOrCost, double lineBet, double totalBet, Color color) {
  GdkData::s_iLinesOrCost = linesOrCost;
  GdkData::s_dBetValue = lineBet;
  GdkData::s_dTotalBetValue = totalBet;
  GdkData::s_BetTextColor = color;
}

// The flag is stored as well as passed on, because a manager that doesn't exist yet copies it in
// its Init.
void SlotGDK::SetMuted(bool isMute) {
  if (!CheckMainGameHostExist()) return;
  GdkData::m_bIsMute = isMute;
  if (const auto audio = QEB_GAME_EX::SlotAudioManager::Instance) audio->SetMute(isMute);
}

void SlotGDK::SetCustomBigWinCoinParticle(Ref<Material> material, float startSizeMax) {
  QEB_GAME_EX::CustomSettingData::s_CoinParticleSettingData = {material, startSizeMax};
}

void SlotGDK::SetDynamicUIDepthMax(int32_t depth, QEB_GAME_EX::WinType above) {
  QEB_GAME_EX::CustomSettingData::s_PlatformUIDepthSettingData = {depth, above};
}

// This needs no host, so the data can arrive before the scene does. It raises no event;
// Event_SetStartGameData has to be raised separately.
void SlotGDK::SetStartGameData(const Json& reply) { GdkData::s_StartGameData = ParseDataKey(reply); }

void SlotGDK::SetSpinData(const Json& reply) {
  if (CheckMainGameHostExist()) GdkHost::current->SetSpinData(ParseDataKey(reply));
}

void SlotGDK::SetNextFeverData(const Json& reply) {
  if (CheckMainGameHostExist()) GdkHost::current->SetFeverGameData(ParseDataKey(reply));
}

// The receiver is stored before the command goes out, so a reply that arrives during the event
// already finds it. A new request replaces the receiver of the one before.
void SlotGDK::SendInGameJackpotData(Callback<void(const Json&, float)> takesData) {
  CallBackInGameJackpotData = std::move(takesData);
  SendInGameJackpotDataCmd();
}

// The receiver stays in place after the call, so further replies reach it too, until another
// request replaces it.
void SlotGDK::SetInGameJackpotData(const Json& reply, float counterTime) {
  if (CallBackInGameJackpotData) CallBackInGameJackpotData(ParseDataKey(reply), counterTime);
}

// `jumpToNext` matters when the wait is released: with false, the host repeats the present step
// instead of going on.
void SlotGDK::SetProcessToWaiting(bool waiting, bool jumpToNext) {
  if (CheckMainGameHostExist()) GdkHost::current->SetStopProcess(waiting, jumpToNext);
}

void SlotGDK::PleasePauseGame(bool pause) {
  if (CheckMainGameHostExist()) GdkHost::current->SetPleasePauseGame(pause);
}

// The warning covers both cases: no host, or a host whose scene shows no awards.
void SlotGDK::HideAllAward() {
  if (!GdkHost::current || !GdkHost::current->HideAllAward())
    log::write(log::Warning, "[SlotGDK] HideAllAward --> MainGameHostEx.MonoRef.GetAwardController = null !!");
}

// The effect is closed by whoever listens to the event; the host is only checked for presence, not
// called.
void SlotGDK::CloseAwardWinEffect() {
  if (GdkHost::current)
    Event_ResetWinEffect();
  else
    log::write(log::Warning, "[SlotGDK] CloseAwardWinEffect --> MainGameHostEx.MonoRef = null");
}

QEB_GAME_EX::GamePlayMode SlotGDK::GetPlayMode() const {
  return GdkHost::current ? GdkHost::current->GetNowPlayMode() : QEB_GAME_EX::GamePlayMode::None;
}

Ref<Object> SlotGDK::GetDynamicUIRootObj() const {
  return GdkHost::current ? GdkHost::current->m_CreatorRoot : nullptr;
}

Ref<Object> SlotGDK::GetSliceInputRootObj() const {
  return GdkHost::current ? GdkHost::current->m_SliceInputRoot : nullptr;
}

// Null can also mean that the host is there but has no such object set.
Ref<Object> SlotGDK::GetCVUIDownBar() const { return GdkHost::current ? GdkHost::current->m_CVUI_DownBar : nullptr; }
