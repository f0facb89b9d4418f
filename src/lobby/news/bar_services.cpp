#include "app/config/resource_load.h"
#include "app/sound/sound_manager.h"
#include "framework/game/bars/bar_host.h"
#include "lobby/news/play_statistics.h"
#include "lobby/web/call_webview.h"

namespace {

using plexaslib::SoundManager;

// What the bars of a game get from the application.
struct BarServices final : BarHost {
  void mute(bool isMute) override {
    SoundManager::Instance().SetSoundMute(isMute);
    SoundManager::Instance().SetMusicMute(isMute);
  }
  bool isMuted(bool) override { return SoundManager::Instance().GetMusicIsMute(); }
  void playClick() override {
    play(SoundManager::Instance().GetSoundFromDic(PX_ResourceLoad::SOUND_SYSTEM_DEF_BTN_CLICKED));
  }
  void play(Ref<Sound> clip) override { SoundManager::Instance().PlaySoundByOrder(0, clip); }
  void open(Page page, std::string_view address) override {
    CallWebview& pages = CallWebview::Instance();
    switch (page) {
      case GameHistory:
        return pages.GameHistoryWebview();
      case WebGameHistory:
        return pages.h5GameHistoryWebview();
      case LobbyHistory:
        return pages.LobbyHistoryWebview();
      case Deposit:
        return pages.PX_LWM_DepositWebview(address);
      case Withdraw:
        return pages.PX_LWM_WithdrawWebview(address);
      case QrCode:
        return pages.LobbyQRCodeWebview(address);
      case LiveChat:
        return pages.PXLiveChatWebview(address);
    }
  }
  void countBet(int32_t level, int32_t total, bool isTurbo) override {
    SlotBetWinStatistics::bet(level, total, isTurbo);
  }
  void uncountBet(int32_t level, int32_t total, bool isTurbo) override {
    SlotBetWinStatistics::refused(level, total, isTurbo);
  }
  void countWins(int32_t level, bool isTurbo) override { SlotBetWinStatistics::settled(level, isTurbo); }
  void countApart(int64_t paid) override { SlotBetWinStatistics::countApart(paid); }
};

BarServices s_barServices;
[[maybe_unused]] const bool kBarServicesAreThere = (BarHost::set(&s_barServices), true);

}  // namespace
