#include "games/arcade/common/lamp_ring/main_game.h"

#include "app/top/top_view_model.h"
#include "engine/service/device.h"
#include "games/arcade/common/lamp_ring/cave/cave_sever.h"
#include "games/arcade/jallow_single/rules/traits.h"

// The loading screen stays until the first round opens. If that takes too long, the application ends.
class JWPSP_MainGame : public lamp_ring::MainGame {
 protected:
  void open() override {
    join->open(jallow_single::kTraits, std::make_unique<lamp_ring::CaveSever>(jallow_single::kTraits));
    invoke({this, &JWPSP_MainGame::_OnTimeOutForStillLoading}, kOutTime);
    m_stateBetting->opened.add({this, &JWPSP_MainGame::onOpened});
    join->link->left.add({this, [this] { cancelInvokes(); }});
  }

  void showRoom() override {}

 private:
  static constexpr int kOutTime = 120;

  void onOpened() {
    if (!std::exchange(m_bIsStillLoading, false)) return;
    cancelInvokes();
    join->link->ready();
  }

  void _OnTimeOutForStillLoading() {
    if (TopViewModel::Instance().IsShowMessageUI()) return;
    join->Send_Client_Log("*** Error. Wait LoadingBar Too Long. Quit App");
    TopViewModel::Tell(betting::TimeOutChk::message(kOutTime), [] { host::quit(); });
  }

  bool m_bIsStillLoading = true;
};

REGISTER_COMPONENT(JWPSP_MainGame)
