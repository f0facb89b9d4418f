#include "lobby/jackpots/jump_up_ctrl.h"

#include <algorithm>

#include "app/config/game_config.h"
#include "engine/service/device.h"
#include "entry/download/fetch.h"
#include "lobby/pages/web.h"
#include "session/network/client_network.h"

REGISTER_COMPONENT(JpJumpUpCtrl)

void JpJumpUpCtrl::onCreate() {
  constexpr float kWidest = 16.f / 9, kNarrowest = 3.f / 2;  // the design's
  constexpr float m_fJpJumpPosXOri = -1440, m_fJpJumpPosX_C = 100;
  const float aspect = std::clamp(device().screen.x / device().screen.y, kNarrowest, kWidest);
  m_rtJpJumpRoot->setAnchored(
      {m_fJpJumpPosXOri + m_fJpJumpPosX_C * (kWidest - aspect) / (kWidest - kNarrowest), m_rtJpJumpRoot->anchored().y});
  if (ClientNetwork::IsInstanceExist())
    ClientNetwork::Instance().m_cbJumpUp_Jp.add({this, &JpJumpUpCtrl::AddJpJumpInfo});
}

void JpJumpUpCtrl::AddJpJumpInfo(const JackpotWin& win) {
  constexpr int32_t kGrand = 3;
  if (win.iServiceID != int32_t(Va2::Types::ServiceType::PX_MEGAJP) || win.iJPindex != kGrand) return;
  m_vecJpJumpInfo.push_back(win);
  if (!m_showing.running()) m_showing = start(showAll());
}

Routine JpJumpUpCtrl::showAll() {
  using Config = plexaslib::GameConfig_PX;
  for (; !m_vecJpJumpInfo.empty(); m_vecJpJumpInfo.pop_front()) {
    const JackpotWin win = m_vecJpJumpInfo.front();
    m_imgJpLevel->picture = m_vecJpLevelSP_Mega.at(size_t(win.iJPindex));
    m_imgJpLevel->nativeSize();
    m_txtWinner->text = win.sMaskUserName;
    m_txtWinNum->text = text::number(win.iWinPoint * 0.01, "N2");
    Ref<Picture> game;
    co_await loadPicture({text::format("http://{0}:{1}/{2}/DownloadTexture/JpJumpIcon/{3}.png{4}",
                                       {Config::GetAssetbundleIP(), Config::GetAssetbundlePort(),
                                        Config::GetAssetbundleFolder(), win.iGameID, breaksCaches()})},
                         &game);
    m_rawimgGamePic->picture = game;
    m_rawimgGamePic->object().setActive(bool(game));

    m_rtJpJump->setActive(true);
    co_await tween::moveAnchored(m_rtJpJump, {600, 0}, 0.5f).ease(Ease::Linear);
    co_await seconds(5);
    co_await tween::moveAnchored(m_rtJpJump, {0, 0}, 0.5f).ease(Ease::Linear);
    m_rtJpJump->setActive(false);
  }
}
